#pragma once

#include "game/roles/catalogue/diy_config_data.h"
#include "game/scenes/diy_popup_base.h"
#include "game/scenes/leave_question.h"
#include "game/workshop/board/diy_pattern_texture_generate_signal.h"
#include "game/workshop/board/drawing_manager.h"
#include "shell/buttons/lumo_ui_normal_button.h"

namespace Game::DIY {

/// The player draws cloth of her own. Ok gives it to the workshop; closing keeps nothing, and asks first.
class DIYDrawingBoardPopup : public DIYPopupBase {
 public:
  void OnUpdate() override;

 protected:
  void Init() override;
  bool OnBackButtonPress() override;

 private:
  void TakePicture();
  /// Closes at once when there is nothing to lose.
  void AskToClose();
  void UpdateButtons();

  Ref<DrawingBoard::DrawingManager> drawingManager;
  /// The board and all that lies around it.
  Ref<Engine::Object> desk;
  Ref<RezeZedi::LumoUINormalButton> undo, redo, clean, ok;
  LeaveQuestion question;

  Inject<DIYPatternTextureGenerateSignal> PatternTextureGenerateSignal;
  Inject<DIYConfigData> ConfigData;

  BOOST_DESCRIBE_CLASS(DIYDrawingBoardPopup, (DIYPopupBase), (), (), (drawingManager, desk, undo, redo, clean, ok))
};

}  // namespace Game::DIY
