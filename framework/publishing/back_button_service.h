#pragma once

#include <vector>

#include "engine/touch/last_press.h"
#include "framework/kernel/services/i_back_button_service.h"
#include "framework/publishing/core/core_services.h"
#include "framework/views/game_view.h"

namespace Quarvel {

/// Offers each press of the phone's back button to the newest listener first, until one takes it. The second of two quick
/// presses was meant for the same one, and is lost when that has gone.
class BackButtonService : public MainView, public IBackButtonService {
 public:
  void OnUpdate() override;

  void AddListener(IBackButtonListener& listener) override;
  void RemoveListener(IBackButtonListener& listener) override;
  void DefaultBackButtonAction() override;

 private:
  void NotifyListeners();

  std::vector<Ref<IBackButtonListener>> listeners;
  /// Who took the last press; none when that was nobody.
  IBackButtonListener* lastTaker = nullptr;
  /// Whether the last press closed one of the phone's pages.
  bool hasClosedCard = false;
  Engine::LastPress lastPress;
  Inject<IOrvoCoreServices> orvoCoreServices;

  BOOST_DESCRIBE_CLASS(BackButtonService, (MainView, IBackButtonService), (), (), ())
};

}  // namespace Quarvel
