/*
 * Keeps what a surface sets for itself and falls back on its shader for the rest. Values come from
 * the material, then from the shader's presets, then are 0; pictures come from the material alone.
 * Materials are loaded from JSON in materials/, where scaled pictures are made to repeat, and the
 * content check reports names that the shader does not know. Asking for a value may read the
 * shader's file, but builds nothing on the GPU.
 */
#include "engine/draw/material.h"

#include <algorithm>

#include "engine/base/fingerprint.h"
#include "engine/base/log.h"
#include "engine/content/content_check.h"
#include "engine/content/data_reader.h"
#include "engine/content/resources.h"
#include "engine/draw/gpu/shader.h"

namespace Engine {

LUMO_CLASS(Material);

namespace {

/// Printed cloth goes on where its picture ends, and doesn't flicker from afar.
void LayTiles(Material& material) {
  const auto picture = material.MainTexture();
  if (!picture || material.textureScale == glm::vec2(1)) return;
  // `repeats` is set on a copy, so that the texture the material named stays as it was for others
  // who show it.
  auto cloth = std::make_shared<Texture>(picture->Width(), picture->Height(), PixelFormat::Rgba32, true);
  cloth->name = picture->name;
  cloth->SetPixels(picture->Pixels());
  cloth->repeats = true;
  material.SetMainTexture(std::move(cloth));
}

const bool loadsMaterials = Resources::AddLoader<Material>("materials/", {".json"}, [](const std::string& file) {
  auto material = std::dynamic_pointer_cast<Material>(LoadData(ClassOf<Material>(), file));
  // The cast gives null when the file holds no Material.
  if (material) LayTiles(*material);
  return material;
});
const bool checks = AddContentCheck("materials/", [](const std::string& file) {
  if (const auto material = Resources::Load<Material>(file))
    for (auto& name : material->Unknown()) Log::Error("{}: there is no {}", file, name);
});

}  // namespace

Material::Material(std::string shader) : shader(std::move(shader)) {}

// Values, keywords and tags become the copy's own, but the textures are shared: writing into one
// shows in both materials.
std::shared_ptr<Material> Material::Copy() const {
  auto copy = std::make_shared<Material>(shader);
  copy->name = name;
  copy->queue = queue;
  copy->textureOffset = textureOffset;
  copy->textureScale = textureScale;
  copy->values = values;
  copy->pictures = pictures;
  copy->keywords = keywords;
  copy->tags = tags;
  return copy;
}

// Asks the shader alone; a property that was set here and that the shader lacks does not count.
bool Material::Has(std::string_view property) const {
  const auto& used = Shader::Find(shader, name);
  return used.values.contains(property) || used.pictures.contains(property);
}

// The value may also be the shader's preset. One set as a single number has an alpha of 0 and so
// does not count.
bool Material::Uses(std::string_view property) const { return Vector(property).a > 0 || Picture(property); }

std::vector<std::string> Material::Unknown() const {
  // Without its shader every name would be unknown, so only the shader is reported.
  if (!Shader::Exists(shader)) return {fmt::format("shader \"{}\"", shader)};
  const auto& used = Shader::Find(shader, name);
  std::vector<std::string> unknown;
  const auto look = [&](std::string_view kind, std::string_view name, bool isThere) {
    if (!isThere) unknown.push_back(fmt::format("{} \"{}\" in its shader {}", kind, name, shader));
  };
  for (auto& [name, value] : values) look("value", name, used.values.contains(name));
  for (auto& [name, picture] : pictures) look("picture", name, used.pictures.contains(name));
  for (auto& keyword : keywords) look("keyword", keyword, used.Asks(keyword));
  return unknown;
}

float Material::Float(std::string_view property) const { return Vector(property).x; }

// Looks here first, then in the shader. An unknown property gives 0 in all four, so Float gives 0
// for it too.
glm::vec4 Material::Vector(std::string_view property) const {
  if (auto own = values.find(property); own != values.end()) return own->second;
  const auto& used = Shader::Find(shader, name);
  const auto preset = used.values.find(property);
  return preset == used.values.end() ? glm::vec4(0) : preset->second;
}

std::shared_ptr<Texture> Material::Picture(std::string_view property) const {
  const auto own = pictures.find(property);
  return own == pictures.end() ? nullptr : own->second;
}

void Material::Set(std::string_view property, float value) { Set(property, glm::vec4(value, 0, 0, 0)); }

void Material::Set(std::string_view property, const glm::vec4& value) {
  // Finding first means that a string for the key is made only when the property is new here.
  if (auto own = values.find(property); own != values.end()) own->second = value;
  else values.emplace(property, value);
}

void Material::Set(std::string_view property, std::shared_ptr<Texture> value) {
  if (auto own = pictures.find(property); own != pictures.end()) own->second = std::move(value);
  else pictures.emplace(property, std::move(value));
}

bool Material::IsOn(std::string_view keyword) const {
  return std::find(keywords.begin(), keywords.end(), keyword) != keywords.end();
}

void Material::Turn(std::string_view keyword, bool on) {
  // Taken out in either case, so that turning on a keyword twice still leaves it in the list once.
  std::erase(keywords, keyword);
  // In order, so that the same ones always make the same shader.
  if (on) keywords.insert(std::lower_bound(keywords.begin(), keywords.end(), keyword), std::string(keyword));
}

std::string Material::Tag(std::string_view tag) const {
  const auto found = tags.find(tag);
  return found == tags.end() ? "" : found->second;
}

// Maps go through their names in order, so equal materials add the same things whatever the order
// in which they were set. Name and tags are left out, and so are pictures set to null.
void Material::Describe(Fingerprint& look) const {
  look.Add(shader).Add(queue).Add(textureOffset).Add(textureScale);
  for (auto& keyword : keywords) look.Add(keyword);
  for (auto& [name, value] : values) look.Add(name).Add(value);
  for (auto& [name, picture] : pictures)
    if (picture)
      look.Add(name).Add(name == "_MainTex" ? 0 : picture->Version()).Add(picture->repeats).Add(picture->smooth);
}

void Material::SetTag(std::string_view tag, std::string value) {
  tags.insert_or_assign(std::string(tag), std::move(value));
}

}  // namespace Engine
