#pragma once

#include "framework/kernel/services/i_back_button_service.h"
#include "framework/views/game_view.h"

namespace RezeZedi {

class IBackButtonOwner;

/// When a panel begins to listen: with its creation, its start, or a frame later.
enum class ListenStartPoint { OnRegister, OnStart, AfterStart };

/// Brings the phone's back button to the panel beside it, which need not be a pop-up.
class BackButtonListenHelper : public Quarvel::GameView, public Quarvel::IBackButtonListener {
 public:
  void OnStart() override;

  // The panel may choose the moment itself.
  void SubscribeToBackButtonEvent() override;
  void UnSubscribeFromBackButtonEvent() override;
  bool HandleBackButtonPress() override;

 protected:
  void AddListeners() override;
  void RemoveListeners() override;

 private:
  Routine ListenNextFrame();
  IBackButtonOwner* Owner() const;

  ListenStartPoint listenStartPoint = ListenStartPoint::OnRegister;
  bool isListening = false;
  Inject<Quarvel::IBackButtonService> BackButtonService;

  BOOST_DESCRIBE_CLASS(BackButtonListenHelper, (Quarvel::GameView, Quarvel::IBackButtonListener), (), (),
                       (listenStartPoint))
};

BOOST_DESCRIBE_ENUM(ListenStartPoint, OnRegister, OnStart, AfterStart)

}  // namespace RezeZedi
