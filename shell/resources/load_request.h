#pragma once

#include <memory>
#include <string>

#include "engine/world/routine.h"

namespace RezeZedi::ResourceManagement {

/// Something on its way: a location, a bundle, an asset, or many of them. It goes on by itself from the next frame on,
/// so that any number of routines may wait for it.
class LoadRequest : public Engine::Operation, public std::enable_shared_from_this<LoadRequest> {
 public:
  /// `LoadRequest::Start<GroupLoadRequest>(ids, load)`
  template <class Request, class... Values>
  static std::shared_ptr<Request> Start(Values&&... values) {
    auto request = std::make_shared<Request>(std::forward<Values>(values)...);
    request->Begin();
    return request;
  }

  bool IsDone() const override { return isDone; }
  float Progress() const override { return isDone ? 1 : RequestProgress(); }
  /// Empty when all went well.
  const std::string& Error() const { return error; }
  /// Ends it at once as failed.
  void Abort();

 protected:
  virtual Routine Load() = 0;
  virtual float RequestProgress() const = 0;

  std::string error;

 private:
  void Begin();
  Routine Run();

  RoutineHandle run;
  bool isDone = false;
};

}  // namespace RezeZedi::ResourceManagement
