#pragma once

// Told of changes by the flight plan's manager, so that views can follow.
class IProcedureListener {
 public:
  virtual ~IProcedureListener() = default;
  // The legs, their paths or the current leg have changed. Pointers to removed legs must not be used after
  // this call.
  virtual void OnProcedureChanged() = 0;
  // Called before and after the mesh of the course corridor is exchanged.
  virtual void OnProcedureMeshDelete() {}
  virtual void OnProcedureMeshExchanged() {}
};
