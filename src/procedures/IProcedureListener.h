#pragma once

// Who shows the flight plan.
class IProcedureListener {
 public:
  virtual ~IProcedureListener() = default;
  // The legs, their paths or the current one are others now. Pointers to removed legs end with this call.
  virtual void OnProcedureChanged() = 0;
  // Around the exchange of the course corridor's mesh.
  virtual void OnProcedureNodesDelete() {}
  virtual void OnProcedureMeshExchanged() {}
};
