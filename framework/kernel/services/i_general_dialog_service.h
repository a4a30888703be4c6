#pragma once

#include "framework/kernel/i_service.h"

namespace Quarvel {

struct GeneralDialogData;
class IModalHandle;

/// Asks or tells the player something in the game's usual dialog.
class IGeneralDialogService : public virtual IService {
 public:
  /// The flags are those of `IModalityManager::Add`. None when nothing can be shown.
  virtual std::shared_ptr<IModalHandle> Show(const GeneralDialogData& data, bool isOverriding, bool isCloseOnOutSideTap,
                                             bool stacking) = 0;
};

class NullGeneralDialogService : public IGeneralDialogService {
 public:
  std::shared_ptr<IModalHandle> Show(const GeneralDialogData&, bool, bool, bool) override { return nullptr; }
};

}  // namespace Quarvel
