/*
 * Loads binary glTF models, finds meshes and clips in them by name, and puts models into the
 * world. `LoadModel` runs `Parse`, which checks the framing, lets the parser read the bytes and
 * leaves the rest to `ModelReader`; failures travel as exceptions up to `LoadModel`, which logs
 * them and returns null. `LoadMesh` doesn't parse but asks `Resources` for the model. `WearModel`
 * hangs the renderers of one model on the skeleton of another.
 */
#include "engine/models/model.h"

#include <tiny_gltf.h>

#include <algorithm>
#include <cstring>
#include <exception>

#include "engine/base/log.h"
#include "engine/classes/json.h"
#include "engine/content/resources.h"
#include "engine/files/content_files.h"
#include "engine/models/clip.h"
#include "engine/models/model_reader.h"
#include "engine/models/skinned_renderer.h"
#include "engine/world/world.h"

namespace Engine {
namespace {

// The first of several with the same name wins; null when there is none.
template <class T>
std::shared_ptr<T> ByName(const std::vector<std::shared_ptr<T>>& all, std::string_view name) {
  for (auto& one : all)
    if (one->name == name) return one;
  return nullptr;
}

/// The parser hands over a picture wherever the file says that it lies.
bool IsInside(const tinygltf::Model& file, int view) {
  // A picture that lies in no view has no range to check.
  if (view < 0) return true;
  const auto& part = file.bufferViews[view];
  const size_t length = file.buffers[part.buffer].data.size();
  // Compared by subtraction, since the sum of offset and length could wrap round to a small
  // number.
  return part.byteOffset <= length && part.byteLength <= length - part.byteOffset;
}

/// Takes the next of the file's two parts: its text, then its numbers. Empty when the file ends before the part does.
std::string_view TakePart(std::string_view& bytes) {
  // Each part begins with four bytes of length and four of type. With a length of 20, bytes 8 to
  // 27 are returned and 28 are taken off.
  constexpr size_t head = 8;
  uint32_t length = 0;
  // Must come before the subtraction below, which would wrap for fewer than 8 bytes.
  if (bytes.size() < head) return {};
  std::memcpy(&length, bytes.data(), sizeof length);
  if (length > bytes.size() - head) return {};
  const auto part = bytes.substr(head, length);
  bytes.remove_prefix(head + length);
  return part;
}

/// A model stands for itself: it reads no other files.
template <class Callbacks>
Callbacks NoFiles() {
  Callbacks none{};
  // Every request for a file fails, so a model that keeps its data in a file beside it doesn't
  // load.
  none.FileExists = [](const std::string&, void*) { return false; };
  none.ExpandFilePath = [](const std::string& name, void*) { return name; };
  none.ReadWholeFile = [](std::vector<unsigned char>*, std::string*, const std::string&, void*) { return false; };
  none.WriteWholeFile = [](std::string*, const std::string&, const std::vector<unsigned char>&, void*) {
    return false;
  };
  // Newer parsers ask for it and refuse the others without it.
  if constexpr (requires { none.GetFileSizeInBytes; })
    none.GetFileSizeInBytes = [](size_t*, std::string*, const std::string&, void*) { return false; };
  return none;
}

std::shared_ptr<Model> Parse(const std::string& path, const std::string& bytes) {
  // The file header, before the first part.
  constexpr size_t head = 12;
  std::string_view parts = std::string_view(bytes).substr(std::min(head, bytes.size()));
  const auto json = TakePart(parts);
  // The second part may be missing, but when bytes follow the text they must form a whole part. A
  // part of length 0 counts as cut short too.
  if (json.empty() || (!parts.empty() && TakePart(parts).empty())) throw std::runtime_error("it is cut short");
  // Checked on the raw text, before the parser builds anything from it.
  if (IsTooDeep(json)) throw std::runtime_error("it is nested too deep");
  tinygltf::TinyGLTF parser;
  tinygltf::Model file;
  // Pictures are read by who reads all others.
  parser.SetImageLoader(
      [](tinygltf::Image* image, int, std::string*, std::string*, int, int, const unsigned char* data, int size,
         void* file) {
        // `file` is the pointer handed over below the lambda, here the model that is still being
        // filled.
        if (!IsInside(*static_cast<tinygltf::Model*>(file), image->bufferView)) return false;
        // The bytes are kept as they are in the file, still encoded.
        image->image.assign(data, data + size);
        return true;
      },
      &file);
  parser.SetFsCallbacks(NoFiles<tinygltf::FsCallbacks>());
  std::string error, warning;
  // Of the parser's errors only the first line goes into the exception.
  if (!parser.LoadBinaryFromMemory(&file, &error, &warning, reinterpret_cast<const unsigned char*>(bytes.data()),
                                   static_cast<unsigned>(bytes.size())))
    throw std::runtime_error(error.empty() ? "no model" : error.substr(0, error.find('\n')));
  // "models/player.glb" gives the folder "models/" for the reader and the name "player".
  const auto cut = path.rfind('/');
  auto model = ModelReader(file, cut == std::string::npos ? "" : path.substr(0, cut + 1)).Read();
  const auto first = cut == std::string::npos ? 0 : cut + 1;
  model->name = path.substr(first, path.rfind('.') - first);
  model->root->name = model->name;
  return model;
}

std::shared_ptr<Model> LoadModel(const std::string& file) {
  try {
    return Parse(file, ContentFiles::Read(file).value_or(""));
  } catch (const std::exception& error) {
    Log::Error("model {} can't be read: {}", file, error.what());
    return nullptr;
  }
}

/// "body@Body" is one mesh of a model; without a name it is the first that can be seen.
std::shared_ptr<Mesh> LoadMesh(const std::string& file) {
  const auto at = std::min(file.find('@'), file.size());
  auto model = Resources::Load<Model>(file.substr(0, at));
  if (!model) return nullptr;
  // A mesh asked for by name is returned even without triangles; an unknown name gives null.
  if (at < file.size()) return model->FindMesh(file.substr(at + 1));
  for (auto& mesh : model->meshes)
    if (mesh->TriangleCount() > 0) return mesh;
  return nullptr;
}

// Both loaders take the same folder and ending; the type asked for decides between them.
const bool loadsModels = Resources::AddLoader<Model>("models/", {".glb"}, LoadModel);
const bool loadsMeshes = Resources::AddLoader<Mesh>("models/", {".glb"}, LoadMesh);

}  // namespace

std::shared_ptr<Mesh> Model::FindMesh(std::string_view meshName) const { return ByName(meshes, meshName); }
std::shared_ptr<Clip> Model::FindClip(std::string_view clipName) const { return ByName(clips, clipName); }

Object& InstantiateModel(const Model& model, Object* parent) { return World::Get().Instantiate(*model.root, parent); }

// The model is instantiated below the skeleton, its renderers are moved out to the skeleton, and
// what is left of the instance is destroyed.
void WearModel(const Model& model, Object& skeleton) {
  auto& worn = InstantiateModel(model, &skeleton);
  for (auto* renderer : worn.GetAllInChildren<MeshRenderer>(true)) {
    // Only skinned renderers have bones to bind; plain ones are just moved.
    if (auto* skinned = dynamic_cast<SkinnedRenderer*>(renderer)) skinned->BindTo(skeleton);
    renderer->GetObject().SetParent(&skeleton, Keep::Local);
  }
  // Has to come last: renderers still below the instance would go with it.
  World::Get().Destroy(worn);
}

}  // namespace Engine
