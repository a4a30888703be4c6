#pragma once

#include "engine/touch/gesture_recogniser.h"
#include "engine/ui/controls/drop_down.h"
#include "engine/ui/controls/toggle.h"
#include "game/debug/mesh_point_displayer.h"
#include "game/roles/catalogue/lumo_asset_control.h"

namespace Game::DIY::Preprocess {

/// The tool with which the lines are drawn along which the workshop's garments are cut: choose a garment, pick the
/// vertices, mark where lines end, and write the file that the workshop reads. The game that runs has them at once.
class MeshPointCollector : public Quarvel::GameView, public Engine::WheelHandler {
 public:
  void OnEnable() override;
  void OnDisable() override;
  void OnWheel(float steps) override;

  // What its buttons call.
  void OnSwitchItem();
  void OnItemReseted();
  void OnOutputData();
  void Close();

 protected:
  void OnRegister() override;

 private:
  void OnSceneChanged(int option);
  void OnItemChanged(int option);
  void OnKeyPointEnabled(bool enabled);
  void OnEditModelChanged(bool single);

  void OnSceneTap(const Engine::TapGesture& tap);
  void OnSceneDrag(const Engine::DragGesture& drag);
  void OnScenePinch(const Engine::PinchGesture& pinch);
  bool IsOnGarment(const glm::vec2& touch) const;
  /// The place under the finger stays there.
  void Zoom(float by, const glm::vec2& touch);
  void ReactivateAll();

  Ref<Engine::Camera> camera;
  Ref<Engine::Object> _modelParent;
  Ref<Engine::DropDown> _sceneDropdown, _itemdDropdown;
  Ref<Engine::Toggle> _editModeToggle, _keyModeToggle;
  Ref<Engine::Text> result;

  DIYSceneConfigData* _currSceneConfigData = nullptr;
  DIYItemData* _currItemData = nullptr;
  Ref<Engine::Object> _currModel;
  std::vector<Ref<MeshPointDisplayer>> _currMeshPointDisplayers;
  /// The one that is worked on alone.
  Ref<MeshPointDisplayer> _currSelectDisplayer;
  glm::vec3 _dragOffset{0};
  float _currScale = 1;
  bool hadMultiTouch = false;

  Inject<DIYConfigData> configData;
  Inject<RezeZedi::LumoAssetControl> assetControl;

  BOOST_DESCRIBE_CLASS(MeshPointCollector, (Quarvel::GameView, Engine::WheelHandler),
                       (OnSwitchItem, OnItemReseted, OnOutputData, Close), (),
                       (camera, _modelParent, _sceneDropdown, _itemdDropdown, _editModeToggle, _keyModeToggle, result))
};

}  // namespace Game::DIY::Preprocess
