#pragma once

class IPlanningContext;

// Registers all kinds of procedures with the context's procedure manager.
void addProcedureKinds(IPlanningContext& context);
