/*
 * Loads a garment, puts a displayer on each piece that has cut data, and saves the edited lines as
 * JSON. The drop downs merely choose the data; OnSwitchItem then loads the model. Taps go to the
 * displayers, while drags, pinches and the wheel move or scale the model's parent. Edits live in
 * the displayers until OnOutputData has them written into the configuration, which is then saved
 * as a whole.
 */
#include "game/debug/mesh_point_collector.h"

#include <boost/algorithm/string/case_conv.hpp>

#include "engine/classes/enum_names.h"
#include "engine/draw/screen.h"
#include "engine/files/folders.h"
#include "engine/world/world.h"
#include "game/roles/dress/lumo_dress_item_loader.h"
#include "shell/load/lumo_data.h"

namespace Game::DIY::Preprocess {

LUMO_CLASS(MeshPointCollector);

using Engine::GesturePhase;

namespace {
/// How the garment may be zoomed.
constexpr float smallest = 0.5f, largest = 8;
}  // namespace

void MeshPointCollector::OnRegister() {
  GameView::OnRegister();
  GetObject().Add<Engine::TapRecogniser>().recognised.AddListener(this, &MeshPointCollector::OnSceneTap);
  GetObject().Add<Engine::DragRecogniser>().recognised.AddListener(this, &MeshPointCollector::OnSceneDrag);
  GetObject().Add<Engine::PinchRecogniser>().recognised.AddListener(this, &MeshPointCollector::OnScenePinch);
  _sceneDropdown->changed.AddListener(this, &MeshPointCollector::OnSceneChanged);
  _itemdDropdown->changed.AddListener(this, &MeshPointCollector::OnItemChanged);
  _editModeToggle->changed.AddListener(this, &MeshPointCollector::OnEditModelChanged);
  _keyModeToggle->changed.AddListener(this, &MeshPointCollector::OnKeyPointEnabled);

  std::vector<std::string> kinds;
  for (const auto type : {DIYSceneType::Top, DIYSceneType::Bottom, DIYSceneType::Dress})
    if (configData->GetSceneConfigData(type)) kinds.push_back(Engine::NameOf(type));
  // With no kind configured, _currItemData stays null, which is why OnSwitchItem tests it.
  if (kinds.empty()) return;
  _sceneDropdown->SetOptions(kinds);
  OnSceneChanged(0);
}

// Pinching needs two fingers. The former setting is kept so that OnDisable can give it back.
void MeshPointCollector::OnEnable() { hadMultiTouch = std::exchange(Engine::Input::multiTouch, true); }
void MeshPointCollector::OnDisable() { Engine::Input::multiTouch = hadMultiTouch; }

void MeshPointCollector::OnSceneChanged(int option) {
  // The option's text is the enum's name from OnRegister and is parsed back here, so the texts
  // can't be reworded freely.
  const auto type = Engine::EnumFrom<DIYSceneType>(_sceneDropdown->Options()[option]);
  _currSceneConfigData = configData->EditSceneConfigData(*type);
  std::vector<std::string> garments;
  for (const auto& [id, garment] : _currSceneConfigData->ItemDatas) garments.push_back(id);
  _itemdDropdown->SetOptions(garments);
  _itemdDropdown->SetValue(0);
  OnItemChanged(0);
}

// The options were filled in the order of ItemDatas, so the index fits both. The pointer leads
// into that container, whose entries must stay in place while it is in use.
void MeshPointCollector::OnItemChanged(int option) { _currItemData = &_currSceneConfigData->ItemDatas[option].second; }

void MeshPointCollector::OnSwitchItem() {
  if (!_currItemData) return;
  // The displayers sit on the pieces of the old model, so they are let go before it is destroyed.
  // Edits that were not put out by then are lost.
  _currMeshPointDisplayers.clear();
  _currSelectDisplayer = nullptr;
  if (auto last = std::exchange(_currModel, nullptr)) GetWorld().Destroy(*last);
  // The bounds below have to be measured with the parent unmoved and at scale 1, since the fitting
  // at the end works from there.
  _modelParent->SetLocalPosition({0, 0, 0});
  _modelParent->SetLocalScale(glm::vec3(1));

  const auto* dress = _currItemData->GetDressData(DIYTargetItemType::Rough);
  auto* item = dress ? assetControl->ConfigHolder()->GetItemHolder(dress->DressId) : nullptr;
  _currModel = item ? RezeZedi::LumoDressItemLoader::LoadItemModel(*item, *_modelParent) : nullptr;
  if (!_currModel) return;
  _currModel->SetLayerOfAll(_modelParent->layer);
  std::optional<Engine::Box> whole;
  for (auto* renderer : _currModel->GetAllInChildren<Engine::MeshRenderer>()) {
    auto& piece = renderer->GetObject();
    const auto cut = _currItemData->CutDatas.find(piece.name);
    if (cut == _currItemData->CutDatas.end()) {
      piece.SetActive(false);
      continue;
    }
    auto& displayer = piece.Add<MeshPointDisplayer>();
    displayer.Init(renderer->mesh, cut->second, *camera);
    displayer.isKeyPointMode = _keyModeToggle->IsOn();
    _currMeshPointDisplayers.emplace_back(displayer);
    // Begins with the first piece's own box; an empty box at the origin would wrongly draw the
    // origin in.
    whole = whole ? whole->With(renderer->Bounds()) : renderer->Bounds();
  }
  if (!whole) return;
  // All of it fills the view.
  const glm::vec3 size = whole->Size();
  // 1.7 half heights are 85% of the view's height. With a half height of 5 and a garment of 2 by
  // 4, the scale is 8.5 / 4 = 2.125.
  _currScale = std::clamp(camera->halfHeight * 1.7f / std::max(size.x, size.y), smallest, largest);
  // Scaling moves the garment's middle away from the parent by the same factor, so the scaled
  // middle is subtracted to bring it before the camera.
  _modelParent->SetPosition({glm::vec2(camera->GetObject().Position()) - glm::vec2(whole->Middle()) * _currScale, 0});
  _modelParent->SetLocalScale(glm::vec3(_currScale));
}

bool MeshPointCollector::IsOnGarment(const glm::vec2& touch) const {
  // The camera's view begins at a share of the screen's width: with 0.25 of 1920 pixels, touches
  // left of 480 don't count.
  return touch.x >= camera->viewport.x * Engine::Screen::Size().x;
}

void MeshPointCollector::OnSceneTap(const Engine::TapGesture& tap) {
  if (!IsOnGarment(tap.position)) return;
  for (auto& displayer : _currMeshPointDisplayers) {
    if (!displayer->GetObject().IsActive()) continue;
    const auto point = displayer->FindPoint(tap.position);
    // In key point mode a vertex that isn't picked is refused, and the search goes on with the
    // next piece.
    if (!point || !displayer->TouchPoint(*point)) continue;
    if (!_editModeToggle->IsOn()) return;
    _currSelectDisplayer = displayer;
    // Hidden pieces are skipped above, so further taps reach this one alone.
    for (auto& other : _currMeshPointDisplayers) other->GetObject().SetActive(other == displayer);
    return;
  }
  // Comes about when no piece took the tap: a tap beside the points ends the work on a single
  // piece.
  ReactivateAll();
}

void MeshPointCollector::ReactivateAll() {
  for (auto& displayer : _currMeshPointDisplayers) displayer->GetObject().SetActive(true);
  _currSelectDisplayer = nullptr;
}

void MeshPointCollector::OnSceneDrag(const Engine::DragGesture& drag) {
  // The start decides, so a drag begun on the garment goes on even over the controls.
  if (!IsOnGarment(drag.startPosition)) return;
  const glm::vec3 finger = camera->ScreenToWorld(glm::vec3(drag.position, 1));
  if (drag.phase == GesturePhase::Started) _dragOffset = _modelParent->Position() - finger;
  else _modelParent->SetPosition(finger + _dragOffset);
}

void MeshPointCollector::OnScenePinch(const Engine::PinchGesture& pinch) { Zoom(pinch.delta * 0.01f, pinch.position); }

void MeshPointCollector::OnWheel(float steps) { Zoom(steps * 0.25f, Engine::Input::PointerPosition()); }

void MeshPointCollector::Zoom(float by, const glm::vec2& touch) {
  glm::vec3 middle = camera->ScreenToWorld(glm::vec3(touch, 1));
  middle.z = _modelParent->Position().z;
  // At either limit the scale stays the same, the ratio below is 1 and the garment doesn't creep.
  const float before = std::exchange(_currScale, std::clamp(_currScale + by, smallest, largest));
  // With the finger at x = 2, the parent at 6 and the scale going from 1 to 1.5, the parent moves
  // to 2 + 4 * 1.5 = 8.
  _modelParent->SetPosition(middle + (_modelParent->Position() - middle) * (_currScale / before));
  _modelParent->SetLocalScale(glm::vec3(_currScale));
}

void MeshPointCollector::OnItemReseted() {
  if (_currSelectDisplayer) return _currSelectDisplayer->ResetPoints();
  for (auto& displayer : _currMeshPointDisplayers) displayer->ResetPoints();
}

void MeshPointCollector::OnKeyPointEnabled(bool enabled) {
  for (auto& displayer : _currMeshPointDisplayers) displayer->isKeyPointMode = enabled;
}

void MeshPointCollector::OnEditModelChanged(bool /*single*/) { ReactivateAll(); }

void MeshPointCollector::OnOutputData() {
  if (_currMeshPointDisplayers.empty()) return;
  // A piece without key points leaves its cut data as it was, so its former lines are written
  // again.
  for (auto& displayer : _currMeshPointDisplayers) displayer->UpdateCutData();
  const std::string kind = boost::to_lower_copy(Engine::NameOf(_currSceneConfigData->SceneType));
  const std::string file = fmt::format("Test/diy_config_data_scene_{}.json", kind);
  const bool isWritten =
      RezeZedi::LumoData::SaveToJsonFile(*_currSceneConfigData, Engine::Folders::Data() + "/" + file, true);
  result->words = (isWritten ? "Written: " : "Can't be written: ") + file;
  Engine::Log::Info("{} in {}", result->words, Engine::Folders::Data());
}

void MeshPointCollector::Close() { GetWorld().Destroy(GetObject()); }

}  // namespace Game::DIY::Preprocess
