/*
 * Unrelated helpers without state of their own: rank endings, weighted draws, changes to an
 * object's materials and particles, sprites from files, and sizes for pictures and scenes.
 */
#include "shell/toolkit/lm_tool.h"

#include <algorithm>
#include <numeric>

#include "engine/base/random.h"
#include "engine/device/device.h"
#include "engine/draw/flat/particle_system.h"
#include "engine/draw/material.h"
#include "engine/draw/picture_file.h"
#include "engine/files/files.h"
#include "engine/models/mesh_renderer.h"
#include "shell/toolkit/main_camera.h"

using Engine::Object;
using Engine::ParticleSystem;

namespace {

template <class F>
void EachMaterial(const Object& object, F&& change) {
  // Without a mesh renderer the loop doesn't run, so callers needn't check.
  auto* renderer = object.Get<Engine::MeshRenderer>();
  for (size_t i = 0; renderer && i < renderer->materials.size(); ++i)
    change(renderer->OwnMaterial(static_cast<int>(i)));
}

}  // namespace

std::string LMTool::RankSuffix(int rank) {
  const int last = rank % 10, lastTwo = rank % 100;
  // The last two digits go first: 111 ends in 11 and becomes "111th", while 121 becomes "121st".
  const bool isTeen = lastTwo >= 11 && lastTwo <= 13;
  const char* suffix = isTeen ? "th" : last == 1 ? "st" : last == 2 ? "nd" : last == 3 ? "rd" : "th";
  return std::to_string(rank) + suffix;
}

int LMTool::RandomByWeight(std::span<const int> weights) {
  int drawn = Engine::Random::Shared().Int(0, std::accumulate(weights.begin(), weights.end(), 0));
  // Takes each weight off the drawn number until it falls below 0. With weights 3, 4, 1 and a draw
  // of 5, 5 - 3 = 2 and 2 - 4 = -2 choose index 1. A weight of 0 can't be chosen here.
  for (size_t i = 0; i < weights.size(); ++i)
    if ((drawn -= weights[i]) < 0) return static_cast<int>(i);
  // An empty list ends here too, so the caller must not take 0 for a valid index then.
  return 0;
}

void LMTool::SetColor(Object& object, const glm::vec4& colour) {
  EachMaterial(object, [&](Engine::Material& material) { material.SetColour(colour); });
}

void LMTool::SetOpacity(Object& object, const std::string& property, float opacity) {
  EachMaterial(object, [&](Engine::Material& material) {
    // Keeps the property's first three components and replaces the fourth.
    material.Set(property, glm::vec4(glm::vec3(material.Vector(property)), opacity));
  });
}

void LMTool::PlayParticle(Object& object) {
  for (auto* system : object.GetAllInChildren<ParticleSystem>()) system->Play(false);
}

void LMTool::StopParticle(Object& object) {
  for (auto* system : object.GetAllInChildren<ParticleSystem>()) system->Stop(false);
}

std::shared_ptr<Engine::Sprite> LMTool::GetSprite(const std::string& path) {
  const auto bytes = Engine::Files::Read(path);
  // A file that can't be read and one that yields no picture both end in null.
  const auto picture = bytes ? Engine::PictureFile::Read(*bytes, path) : nullptr;
  return picture ? Engine::Sprite::Of(picture) : nullptr;
}

glm::vec4 LMTool::AutoAdaptImage(const glm::vec2& rectangle, const glm::vec2& picture) {
  // Finds the largest centred part of the picture with the rectangle's proportions, as offset and
  // size in shares of the picture. A 200 x 100 rectangle and a 400 x 400 picture give shares 0.5
  // and 0.25, so part is (1, 0.5) and the offset (0, 0.25). The picture's sides must not be 0.
  const glm::vec2 shares = rectangle / picture;
  const glm::vec2 part = shares / std::max(shares.x, shares.y);
  return {(1.0f - part) * 0.5f, part};
}

glm::vec2 LMTool::GetSceneSize(float z) {
  const auto* camera = RezeZedi::MainCamera();
  return camera ? GetSceneSize(*camera, z) : glm::vec2(0);
}

glm::vec2 LMTool::GetSceneSize(const Engine::Camera& camera, float z) {
  // The depth of the world point (0, 0, z) as the camera sees it; opposite corners of the view at
  // that depth then span the visible size.
  const float distance = camera.WorldToViewport({0, 0, z}).z;
  return glm::abs(camera.ViewportToWorld({1, 1, distance}) - camera.ViewportToWorld({0, 0, distance}));
}

bool LMTool::IsLowDevice() {
  const int memory = Engine::Device::Facts().memory;
  // A memory of 0 or less doesn't count as low; 599 does, 600 doesn't.
  return memory > 0 && memory < 600;
}
