/*
 * Declares the service behind IGeneralDialogService. It keeps no record of the dialogs shown: its
 * one member is the shared modality manager, fetched in InitService.
 */
#pragma once

#include "engine/world/component.h"
#include "framework/kernel/services/i_general_dialog_service.h"

namespace Quarvel {

// Names are enough here, as the header uses these types just through references and shared
// pointers.
struct GeneralDialogData;
class IModalHandle;
class IModalityManager;

/// Shows general dialogs as pop-ups. Sits on the application object.
class GeneralDialogService : public Engine::Component, public IGeneralDialogService {
 public:
  Routine InitService(ServiceResolver& services) override;
  std::shared_ptr<IModalHandle> Show(const GeneralDialogData& data, bool isOverriding, bool isCloseOnOutSideTap,
                                     bool stacking) override;

 private:
  std::shared_ptr<IModalityManager> modalityManager;

  BOOST_DESCRIBE_CLASS(GeneralDialogService, (Engine::Component, IGeneralDialogService), (), (), ())
};

}  // namespace Quarvel
