#pragma once

#include <boost/describe.hpp>
#include <glm/glm.hpp>

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/texture.h"

namespace Engine {

class Fingerprint;

/// How a surface looks: a shader by name and its properties. What the shader lacks does no harm. Content keeps them in
/// materials/: {"shader": "Cloth", "values": {"_Color": "#E8614E"}, "pictures": {"_MainTex": "pattern/dots"}}.
class Material : public Asset {
 public:
  explicit Material(std::string shader = "Unlit");
  std::shared_ptr<Material> Copy() const;

  /// A file in content/shaders, without its ending.
  std::string shader;
  /// 2000 solid, 2450 cut out, 3000 blended; the shader's own when negative.
  int queue = -1;

  /// What the shader has, whether it was set here or not.
  bool Has(std::string_view property) const;
  /// A picture is set there, or a value with an alpha.
  bool Uses(std::string_view property) const;
  /// What it names and there isn't: the shader, or values, pictures and keywords of it.
  std::vector<std::string> Unknown() const;
  float Float(std::string_view property) const;
  glm::vec4 Vector(std::string_view property) const;
  std::shared_ptr<Texture> Picture(std::string_view property) const;
  void Set(std::string_view property, float value);
  void Set(std::string_view property, const glm::vec4& value);
  void Set(std::string_view property, std::shared_ptr<Texture> value);

  // "_MainTex" and "_Color".
  std::shared_ptr<Texture> MainTexture() const { return Picture("_MainTex"); }
  void SetMainTexture(std::shared_ptr<Texture> value) { Set("_MainTex", std::move(value)); }
  glm::vec4 Colour() const { return Vector("_Color"); }
  void SetColour(const glm::vec4& value) { Set("_Color", value); }
  glm::vec2 textureOffset{0}, textureScale{1};

  bool IsOn(std::string_view keyword) const;
  void Turn(std::string_view keyword, bool on);
  std::string Tag(std::string_view tag) const;
  void SetTag(std::string_view tag, std::string value);

  /// Adds all that shows, but for the version of the main texture: often only a part of that changes.
  void Describe(Fingerprint& look) const;

 private:
  friend class Painter;
  std::map<std::string, glm::vec4, std::less<>> values;
  std::map<std::string, std::shared_ptr<Texture>, std::less<>> pictures;
  std::vector<std::string> keywords;
  std::map<std::string, std::string, std::less<>> tags;

  BOOST_DESCRIBE_CLASS(Material, (Asset), (shader, queue, textureOffset, textureScale), (),
                       (values, pictures, keywords, tags))
};

}  // namespace Engine
