#include "game/workshop/gems/diy_decoration_item.h"

#include <algorithm>
#include <cmath>
#include <ranges>

#include "engine/models/model.h"
#include "engine/rays/mesh_collider.h"
#include "engine/rays/ray_hits.h"
#include "engine/world/world.h"
#include "shell/resources/resource_manager.h"

namespace Game::DIY {

using RezeZedi::ResourceManagement::ResourceManager;

namespace {

/// Decorations are made after their pictures; so many metres is one of its pixels.
constexpr float metresPerPixel = 0.00072f;

/// They only happen to be seen side by side, as a sleeve before the waist.
bool AreApart(const Engine::RayHit& one, const Engine::RayHit& other) {
  return glm::distance(one.point, other.point) > 0.05f;
}

/// The bones of its first corner carry what hangs from it.
int NearestTriangle(const Engine::MeshRenderer& cloth, const glm::vec3& place) {
  // In the workshop it hangs as it was made.
  const glm::vec3 here = cloth.GetObject().ToLocal(place);
  const auto& mesh = *cloth.mesh;
  const auto away = [&](int triangle) { return glm::distance(mesh.positions[mesh.Corners(triangle)[0]], here); };
  return std::ranges::min(std::views::iota(0, mesh.TriangleCount()), {}, away);
}

}  // namespace

std::shared_ptr<DIYDecorationItem> DIYDecorationItem::Create(int id, const DIYDecorationData& data,
                                                             Engine::MeshPainter& cloth) {
  const auto model = ResourceManager::Load<Engine::Model>(data.ItemAssetPath);
  if (!model) return nullptr;
  auto& garment = cloth.target->GetObject();
  auto& object = Engine::InstantiateModel(*model, &garment);
  object.SetLayerOfAll(garment.layer);
  auto& sewn = object.Add<DIYSewnDecoration>();
  sewn.ItemAssetPath = data.ItemAssetPath;
  return std::make_shared<DIYDecorationItem>(id, data, cloth, sewn);
}

DIYDecorationItem::DIYDecorationItem(int id, const DIYDecorationData& data, Engine::MeshPainter& cloth,
                                     DIYSewnDecoration& sewn)
    : DIYStepElement(id, data.Id), cloth(cloth), sewn(sewn) {
  picture = ResourceManager::Load<Engine::Sprite>(data.IconAssetPath);
  scaleRange = data.ScaleRange * StartScale();
}

bool DIYDecorationItem::MoveTo(const DIYElementPose& pose) {
  const auto seat = FindSeat(pose);
  sewn->GetObject().SetActive(seat.has_value());
  sewn->AttachedTriangeIndex = seat ? seat->triangle : -1;
  if (!seat) return false;
  sewn->GetObject().SetPosition(seat->point);
  normal = glm::inverse(cloth->target->GetObject().Rotation()) * seat->normal;
  ScaleAndRotate(pose);
  return true;
}

void DIYDecorationItem::Apply(int triangle, const RezeZedi::LumoTransformInfo& info) {
  sewn->GetObject().SetActive(triangle >= 0);
  sewn->AttachedTriangeIndex = triangle;
  info.ApplyToTransform(sewn->GetObject());
}

std::optional<DIYDecorationItem::Seat> DIYDecorationItem::FindSeat(const DIYElementPose& pose) const {
  // The cloth below its middle, and around that: it rests on all of it, and doesn't rock over each fold.
  constexpr int places = 9;
  const float reach = picture->size.x * pose.scale * 0.3f;
  const auto& carrier = cloth->target->GetObject();
  const auto ray = cloth->eye->RayThrough(pose.place);
  const auto middle = Engine::NearestHit(ray);
  const auto liesOnCloth = [&](const Engine::RayHit& hit) { return hit.object->Parent() == carrier.Parent(); };
  if (!middle || !liesOnCloth(*middle)) return {};
  int triangle = -1;
  glm::vec3 out(0);
  for (int i = 0; i < places; ++i) {
    const float turn = glm::radians(45.0f * static_cast<float>(i));
    const glm::vec2 beside = pose.place + reach * glm::vec2(std::cos(turn), std::sin(turn));
    const auto way = i == 0 ? ray : cloth->eye->RayThrough(beside);
    auto seen = i == 0 ? middle : Engine::NearestHit(way);
    if (!seen || !liesOnCloth(*seen)) continue;
    if (seen->object != &carrier) {
      const auto covered = carrier.Get<Engine::MeshCollider>()->Hit(way);
      if (!covered || AreApart(*seen, *covered)) continue;
      seen = covered;
    }
    if (AreApart(*middle, *seen)) continue;
    if (triangle < 0) triangle = seen->triangle;
    out += seen->normal;
  }
  // Collars and belts lie on the cloth, but for their edges.
  if (triangle < 0) return Seat{NearestTriangle(*cloth->target, middle->point), middle->point, middle->normal};
  return Seat{triangle, middle->point, glm::normalize(out)};
}

void DIYDecorationItem::ScaleAndRotate(const DIYElementPose& pose) {
  auto& object = sewn->GetObject();
  object.SetLocalScale(glm::vec3(pose.scale / NaturalScale()));
  angle = pose.angle;
  // Upright on every side of the garment, and turned for who looks at it from outside.
  object.SetLocalAngles({-glm::degrees(std::asin(std::clamp(normal.y, -1.0f, 1.0f))),
                         glm::degrees(std::atan2(normal.x, normal.z)), -angle});
}

float DIYDecorationItem::NaturalScale() const {
  return cloth->eye->PixelsPerUnit(sewn->GetObject().Position()) * metresPerPixel;
}

float DIYDecorationItem::StartScale() const {
  // On a long dress, which is seen from further away, it would be lost.
  constexpr float smallest = 0.95f;
  return std::max(NaturalScale() * 768 / cloth->eye->PixelSize().y, smallest);
}

DIYElementPose DIYDecorationItem::Look() {
  const auto& object = sewn->GetObject();
  return {cloth->eye->WorldToScreen(object.Position()), object.LocalScale().x * NaturalScale(), angle};
}

bool DIYDecorationItem::IsAt(const glm::vec2& screen) const {
  const auto& object = sewn->GetObject();
  const auto& eye = *cloth->eye;
  if (glm::dot(object.Forward(), eye.GetObject().Position() - object.Position()) < 0) return false;
  // Small ones are no harder to hit.
  const float reach = std::max(object.LocalScale().x * NaturalScale() * picture->size.x / 2, eye.PixelSize().y / 25);
  return glm::distance(glm::vec2(eye.WorldToScreen(object.Position())), screen) < reach;
}

glm::vec2 DIYDecorationItem::Size() const { return picture->size * sewn->GetObject().LocalScale().x * metresPerPixel; }

void DIYDecorationItem::Remove() { Engine::World::Get().Destroy(sewn->GetObject()); }

}  // namespace Game::DIY
