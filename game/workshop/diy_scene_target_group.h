#pragma once

#include "framework/views/game_view.h"
#include "game/roles/catalogue/diy_config_data.h"
#include "game/roles/catalogue/lumo_asset_control.h"
#include "game/workshop/camera/camera_point.h"
#include "game/workshop/diy_scene_background.h"

namespace Game::DIY {

/// Where garments hang in the workshop, each kind in its place. The models of the one that is being made come here, one
/// for each kind of step, and only the one that is worked on is seen.
class DIYSceneTargetGroup : public Quarvel::GameView {
 public:
  struct CameraPointTrans {
    CameraCutscene::CameraPoint point = CameraCutscene::CameraPoint::None;
    Ref<Engine::Object> trans;

    BOOST_DESCRIBE_CLASS(CameraPointTrans, (), (point, trans), (), ())
  };
  struct SceneTarget {
    /// None is for all that have no place before it.
    DIYSceneType sceneType = DIYSceneType::None;
    Ref<Engine::Object> location;
    /// The box that its models are fitted into; without it they stay as large as they are.
    std::optional<glm::vec3> alignAreaSize;
    std::vector<CameraPointTrans> cameraPoints;

    BOOST_DESCRIBE_CLASS(SceneTarget, (), (sceneType, location, alignAreaSize, cameraPoints), (), ())
  };

  /// Before the first model comes.
  void SetCurrSceneType(DIYSceneType type);

  /// What its models are; none takes them away with the next unloading.
  void UpdateDressIdByData(const DIYItemData* garment) { data = garment; }

  /// The loaded model of this kind, made when it is first asked for; none when the garment has no such model.
  Engine::Object* LoadTargetItemGo(DIYTargetItemType type);
  void UnloadTargetItemGo(DIYTargetItemType type);
  /// Shows this kind and hides the other.
  void ActivateTargetLocation(DIYTargetItemType type);
  /// What turns with the garment.
  Engine::Object* GetTargetItemParent() const { return target ? target->location.Get() : nullptr; }
  const DIYItemDressData* GetTargetItemDress(DIYTargetItemType type) const {
    return data ? data->GetDressData(type) : nullptr;
  }

  void SwitchBackground(const std::string& path) { background->SwitchBackground(path); }

  /// None when the scene has no such place.
  Engine::Object* GetPointTrans(CameraCutscene::CameraPoint point) const;

 private:
  std::vector<SceneTarget> targets;
  Ref<DIYSceneBackground> background;

  const SceneTarget* target = nullptr;
  const DIYItemData* data = nullptr;
  std::map<DIYTargetItemType, Ref<Engine::Object>> models;

  Inject<RezeZedi::LumoAssetControl> assetControl;

  BOOST_DESCRIBE_CLASS(DIYSceneTargetGroup, (Quarvel::GameView), (), (), (targets, background))
};

}  // namespace Game::DIY
