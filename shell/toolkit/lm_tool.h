#pragma once

#include <memory>
#include <span>
#include <string>

#include "engine/draw/camera.h"
#include "engine/draw/sprite.h"
#include "engine/world/object.h"

/// Small things that every activity does.
struct LMTool {
  /// "1st", "12th", "23rd".
  static std::string RankSuffix(int rank);
  /// The place of one of the weights, drawn the more often the larger it is; 0 when there is nothing to choose.
  static int RandomByWeight(std::span<const int> weights);

  // All materials of an object that shows a mesh; they become its own.
  static void SetColor(Engine::Object& object, const glm::vec4& colour);
  /// The alpha of a colour property.
  static void SetOpacity(Engine::Object& object, const std::string& property, float opacity);

  // All particle systems of an object and below it.
  static void PlayParticle(Engine::Object& object);
  static void StopParticle(Engine::Object& object);

  /// A picture that the player saved; none when there is no such file.
  static std::shared_ptr<Engine::Sprite> GetSprite(const std::string& path);
  /// The part of a picture that fills a rectangle without distorting it, as `RawImage::uv` wants it.
  static glm::vec4 AutoAdaptImage(const glm::vec2& rectangle, const glm::vec2& picture);

  /// How much of the world a camera sees at that depth; by itself the scene's own one.
  static glm::vec2 GetSceneSize(float z);
  static glm::vec2 GetSceneSize(const Engine::Camera& camera, float z);
  /// Has too little memory for anything large.
  static bool IsLowDevice();
};
