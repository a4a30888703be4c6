#pragma once

#include <functional>
#include <memory>

#include "engine/inject/inject.h"

namespace Quarvel {
class IGeneralDialogService;
class IModalHandle;
}

namespace Game {

/// Whether the player wants to leave what would be lost by that.
class LeaveQuestion {
 public:
  /// Keys of the texts: the question, and what the two buttons say.
  struct Words {
    const char *question, *leave, *stay;
  };
  /// Where nothing can be asked, she leaves.
  void Ask(const Words& words, std::function<void()> leave);
  /// She stays. False when nothing was asked.
  bool Close();

 private:
  std::weak_ptr<Quarvel::IModalHandle> shown;

  Inject<Quarvel::IGeneralDialogService> dialogs;
};

}  // namespace Game
