/*
 * Converts a parsed glTF file into a Model in four passes whose order matters: materials, meshes,
 * the object tree, then clips. The tree finds meshes and materials by their index in the file, so
 * both lists keep an entry for each one there, even for a mesh without a surface. Objects are made
 * for all nodes of the scene before meshes are attached, since a skin names its bones by node
 * index. Positions, directions, rotations and matrices are mirrored in x on the way in, and
 * triangles are rewound to match. An index that fails the shared lookup ends the reading with an
 * exception.
 */
#include "engine/models/model_reader.h"

#include <glm/gtc/type_ptr.hpp>
#include <glm/gtx/matrix_decompose.hpp>

#include <algorithm>
#include <stdexcept>

#include "engine/base/log.h"
#include "engine/classes/json.h"
#include "engine/content/content_check.h"
#include "engine/content/resources.h"
#include "engine/draw/gpu/shader.h"
#include "engine/draw/picture_file.h"
#include "engine/files/content_files.h"
#include "engine/models/clip.h"
#include "engine/models/gltf_numbers.h"
#include "engine/models/skinned_renderer.h"

namespace Engine {
namespace {

// Mirrors x, so (1, 2, 3) becomes (-1, 2, 3). Normals and the offsets of blend shapes go through
// it as well.
glm::vec3 Turned(const glm::vec3& point) { return {-point.x, point.y, point.z}; }
// The constructor takes w first. Mirroring x keeps a turn about x and reverses turns about y and
// z, hence the two signs.
glm::quat Turned(const glm::quat& rotation) { return {rotation.w, rotation.x, -rotation.y, -rotation.z}; }
// The right-hand mirror takes a point back to the file's axes, the matrix works there, and the
// left-hand one returns the result to ours. The mirror is its own inverse.
glm::mat4 Turned(const glm::mat4& matrix) {
  const glm::mat4 mirror(glm::vec4(-1, 0, 0, 0), glm::vec4(0, 1, 0, 0), glm::vec4(0, 0, 1, 0), glm::vec4(0, 0, 0, 1));
  return mirror * matrix * mirror;
}

// Takes three numbers for a point and drops an incomplete rest: 7 numbers give 2 points.
std::vector<glm::vec3> Points(const std::vector<float>& numbers) {
  std::vector<glm::vec3> points(numbers.size() / 3);
  for (size_t i = 0; i < points.size(); ++i) points[i] = Turned(glm::make_vec3(&numbers[i * 3]));
  return points;
}

// An entry that is no string becomes an empty name instead of being skipped, because a name's
// place in the list is the index of its blend shape.
std::vector<std::string> ShapeNames(const tinygltf::Mesh& mesh) {
  std::vector<std::string> names;
  if (!mesh.extras.Has("targetNames")) return names;
  const auto& list = mesh.extras.Get("targetNames");
  for (size_t i = 0; i < list.ArrayLen(); ++i)
    names.push_back(list.Get(static_cast<int>(i)).IsString() ? list.Get(static_cast<int>(i)).Get<std::string>() : "");
  return names;
}

/// A row of content/model_shaders.json: how a material is lit that has all that the row says. The first one counts.
struct ShaderRow {
  /// "Hair" is also meant by "Hair_1"; empty for any.
  std::string material;
  // False demands nothing; it does not demand the absence. A row without hasPicture also fits a
  // material that has a picture.
  bool hasPicture = false, isBlended = false;
  std::string shader;

  BOOST_DESCRIBE_CLASS(ShaderRow, (), (material, hasPicture, isBlended, shader), (), ())
};

// A failure is logged and not thrown. With no rows at all, ShaderFor falls back to "Unlit".
std::vector<ShaderRow> ReadShaderRows() {
  std::vector<ShaderRow> rows;
  const auto result = FromJson(ContentFiles::Read("model_shaders.json").value_or(""), rows);
  if (!result || rows.empty()) Log::Error("model_shaders.json is missing or damaged: {}", result.error);
  return rows;
}
// The constant is there for its initialiser, which registers the check when the program starts.
// The check reads the rows anew and not from the list that ShaderFor keeps.
const bool checksShaders = AddContentCheck("model_shaders.json", [](const std::string& file) {
  for (auto& row : ReadShaderRows())
    if (!Shader::Exists(row.shader)) Log::Error("{}: there is no shader \"{}\"", file, row.shader);
});

// The rows are read at the first call and kept from then on. "Hair_1" is looked up as "Hair"; a
// name without an underscore is taken whole.
std::string ShaderFor(const std::string& material, bool hasPicture, bool isBlended) {
  static const auto rows = ReadShaderRows();
  const std::string kind = material.substr(0, material.find('_'));
  // Between two bools, <= means "if the row asks for it, the material has it": only true against
  // false fails. Special rows must therefore stand before general ones, or they are never reached.
  for (auto& row : rows)
    if ((row.material.empty() || row.material == kind) && row.hasPicture <= hasPicture && row.isBlended <= isBlended)
      return row.shader;
  return "Unlit";
}

/// A mesh without a surface stands in the file only to name the blend shapes that its clips move.
bool IsShown(const tinygltf::Mesh& mesh) {
  // One part with indices is enough. A part without an index list counts as no surface, even if it
  // has points.
  return std::any_of(mesh.primitives.begin(), mesh.primitives.end(), [](auto& part) { return part.indices >= 0; });
}

// Looks up an index that comes from the file. A negative one, tinygltf's mark for "none", throws
// too, so optional links are tested before the call. The last argument begins the message, as in
// "a bone that is not there". An entry that exists may still be a null pointer.
template <class T>
const T& At(const std::vector<T>& list, int index, const char* what) {
  if (index < 0 || index >= static_cast<int>(list.size()))
    throw std::runtime_error(std::string(what) + " that is not there");
  return list[index];
}

}  // namespace

// Good for one call per reader: nodes keeps the objects of the first, and a second call would take
// them for nodes that hang in two places.
std::shared_ptr<Model> ModelReader::Read() {
  model = std::make_shared<Model>();
  ReadMaterials();
  ReadMeshes();
  BuildTree();
  ReadClips();
  return model;
}

void ModelReader::ReadMaterials() {
  for (auto& from : file.materials) {
    const auto& look = from.pbrMetallicRoughness;
    const bool hasPicture = look.baseColorTexture.index >= 0;
    // Only "BLEND" counts as blended; other alpha modes choose a shader as opaque materials do.
    auto material = std::make_shared<Material>(ShaderFor(from.name, hasPicture, from.alphaMode == "BLEND"));
    material->name = from.name;
    const auto& colour = look.baseColorFactor;
    if (colour.size() == 4) material->SetColour(glm::vec4(colour[0], colour[1], colour[2], colour[3]));
    if (hasPicture) material->SetMainTexture(ReadPicture(look.baseColorTexture.index));
    model->materials.push_back(std::move(material));
  }
}

void ModelReader::ReadMeshes() {
  for (auto& from : file.meshes) {
    auto mesh = std::make_shared<Mesh>();
    mesh->name = from.name;
    // Added before the test for a surface, so that an index into the file's meshes is also valid
    // for the model's.
    model->meshes.push_back(mesh);
    if (!IsShown(from)) continue;
    // The names go in before the parts, because AddShapes fills shapes by index and lengthens the
    // list only if a part has more targets than there are names.
    for (auto& name : ShapeNames(from)) mesh->blendShapes.emplace_back().name = name;
    for (auto& part : from.primitives) AddPart(*mesh, part);
  }
}

// Appends one part to vertex arrays that all parts of the mesh share. With 100 points there
// already and 50 new ones, before is 100, after is 150, and the part's index 3 becomes 103. Each
// optional array must end up either empty or exactly as long as positions.
void ModelReader::AddPart(Mesh& mesh, const tinygltf::Primitive& part) {
  auto numbers = [&](const char* name) {
    auto found = part.attributes.find(name);
    return found == part.attributes.end() ? std::vector<float>() : GltfNumbers(file, found->second);
  };
  const size_t before = mesh.positions.size();
  const auto positions = Points(numbers("POSITION"));
  const size_t count = positions.size(), after = before + count;
  mesh.positions.insert(mesh.positions.end(), positions.begin(), positions.end());

  const auto normals = Points(numbers("NORMAL"));
  mesh.normals.resize(before, glm::vec3(0, 1, 0));
  mesh.normals.insert(mesh.normals.end(), normals.begin(), normals.end());
  // Missing normals point straight up and surplus ones are cut, which keeps the two arrays equally
  // long.
  mesh.normals.resize(after, glm::vec3(0, 1, 0));

  // The array stays empty until some part brings coordinates; then earlier points are filled up
  // with zeros. The second coordinate is flipped, 0.25 to 0.75, because glTF counts it from the
  // top of the picture.
  auto addUv = [&](std::vector<glm::vec2>& uv, const std::vector<float>& from) {
    if (from.empty() && uv.empty()) return;
    uv.resize(after);
    for (size_t i = 0; i < std::min(count, from.size() / 2); ++i) uv[before + i] = {from[i * 2], 1 - from[i * 2 + 1]};
  };
  addUv(mesh.uv, numbers("TEXCOORD_0"));
  addUv(mesh.uv2, numbers("TEXCOORD_1"));

  if (const auto colours = numbers("COLOR_0"); !colours.empty() || !mesh.colours.empty()) {
    // The number of values tells three channels from four: 300 values for 100 points are three
    // each, and alpha keeps the 255 that the resize put there. Adding a half rounds to the nearest
    // step, so 0.5 becomes 128.
    const size_t width = colours.size() == count * 3 ? 3 : 4;
    mesh.colours.resize(after, glm::u8vec4(255));
    for (size_t i = 0; i < std::min(colours.size(), count * width); ++i)
      mesh.colours[before + i / width][static_cast<int>(i % width)] = static_cast<uint8_t>(colours[i] * 255 + 0.5f);
  }

  const auto joints = numbers("JOINTS_0"), weights = numbers("WEIGHTS_0");
  // Each point needs exactly four joints and four weights. If the part has anything else but the
  // mesh is bound elsewhere, its points hang wholly on bone 0.
  const bool isBound = joints.size() == count * 4 && weights.size() == count * 4 && count;
  if (isBound || !mesh.weights.empty()) {
    mesh.weights.resize(after, BoneWeights{{}, {1, 0, 0, 0}});
    for (size_t i = 0; isBound && i < count; ++i) {
      // The four shares are scaled to a sum of 1: 0.5 and 0.3 become 0.625 and 0.375. The negated
      // test also catches a sum that is not a number; such a point stays on bone 0.
      const float whole = weights[i * 4] + weights[i * 4 + 1] + weights[i * 4 + 2] + weights[i * 4 + 3];
      if (!(whole > 0)) continue;
      for (int k = 0; k < 4; ++k) {
        mesh.weights[before + i].bones[k] = static_cast<uint16_t>(joints[i * 4 + k]);
        mesh.weights[before + i].weights[k] = weights[i * 4 + k] / whole;
      }
    }
  }

  // A part without indices still gets an empty sub-mesh, since ShowMesh adds one material per part
  // and the two lists must match.
  auto& corners =
      mesh.subMeshes.emplace_back(part.indices >= 0 ? GltfIndexes(file, part.indices) : std::vector<uint32_t>());
  // Drops an incomplete last triangle: 8 corners become 6.
  corners.resize(corners.size() / 3 * 3);
  for (size_t i = 0; i < corners.size(); ++i) {
    // Compared with the points of this part before the shift; afterwards a bad index could pass
    // for a point of the mesh's other parts.
    if (corners[i] >= count) throw std::runtime_error("a triangle with a point that is not there");
    corners[i] += static_cast<uint32_t>(before);
    // At each third corner the last two change places, so 0, 1, 2 becomes 0, 2, 1. Mirroring x
    // turns the triangles inside out, and this turns them back.
    if (i % 3 == 2) std::swap(corners[i], corners[i - 1]);
  }
  AddShapes(mesh, part, before);
}

// Stores a shape sparsely, as a list of the points it moves with their offsets. Several parts may
// add to the same shape, so the stored indices count from the start of the mesh. Normal offsets
// without position offsets are ignored.
void ModelReader::AddShapes(Mesh& mesh, const tinygltf::Primitive& part, size_t before) {
  if (mesh.blendShapes.size() < part.targets.size()) mesh.blendShapes.resize(part.targets.size());
  for (size_t i = 0; i < part.targets.size(); ++i) {
    auto points = [&](const char* name) {
      auto found = part.targets[i].find(name);
      return found == part.targets[i].end() ? std::vector<glm::vec3>() : Points(GltfNumbers(file, found->second));
    };
    const auto moves = points("POSITION"), turns = points("NORMAL");
    auto& shape = mesh.blendShapes[i];
    for (size_t k = 0; k < moves.size() && before + k < mesh.positions.size(); ++k) {
      const glm::vec3 turn = k < turns.size() ? turns[k] : glm::vec3(0);
      // A point that neither moves nor turns is left out. The three lists grow together, as
      // SkinnedRenderer::Mix reads them by one index.
      if (moves[k] == glm::vec3(0) && turn == glm::vec3(0)) continue;
      shape.vertices.push_back(static_cast<uint32_t>(before + k));
      shape.moves.push_back(moves[k]);
      shape.normalMoves.push_back(turn);
    }
  }
}

void ModelReader::BuildTree() {
  model->root = std::make_shared<Object>();
  nodes.resize(file.nodes.size());
  if (file.scenes.empty()) return;
  // The default scene is -1 when the file names none; the first is taken then.
  const int scene = std::max(file.defaultScene, 0);
  for (int node : At(file.scenes, scene, "a scene").nodes) AddNode(node, *model->root, 0);
  // Bones may come after what they move.
  for (size_t i = 0; i < nodes.size(); ++i)
    if (nodes[i] && file.nodes[i].mesh >= 0) ShowMesh(file.nodes[i], *nodes[i]);
}

// Makes the object for a node and then those below it, and records it in nodes under the file's
// own index. An entry stays null if its node is skipped or lies outside the scene.
void ModelReader::AddNode(int index, Object& parent, int depth) {
  const auto& from = At(file.nodes, index, "a node");
  // An entry that is already set means a second parent or a loop. The limit on depth bounds the
  // recursion and gives the same message.
  if (nodes[index] || depth > 100) throw std::runtime_error("a node that hangs in two places");
  // Leaves the node out together with its children. The lookup also proves the mesh index, which
  // ShowMesh then uses without a check.
  if (from.mesh >= 0 && !IsShown(At(file.meshes, from.mesh, "a mesh"))) return;
  auto object = std::make_shared<Object>(from.name);
  nodes[index] = object;

  glm::vec3 position(0), scale(1);
  glm::quat rotation(1, 0, 0, 0);
  // A node has either a matrix or separate parts. The matrix is split up, and its skew and
  // perspective are dropped.
  if (from.matrix.size() == 16) {
    glm::vec3 skew;
    glm::vec4 perspective;
    glm::decompose(glm::mat4(glm::make_mat4(from.matrix.data())), scale, rotation, position, skew, perspective);
  }
  if (from.translation.size() == 3) position = glm::make_vec3(from.translation.data());
  if (from.scale.size() == 3) scale = glm::make_vec3(from.scale.data());
  if (from.rotation.size() == 4) {
    auto& r = from.rotation;
    // The file stores x, y, z, w, while glm takes w first.
    rotation = glm::quat(static_cast<float>(r[3]), static_cast<float>(r[0]), static_cast<float>(r[1]),
                         static_cast<float>(r[2]));
  }
  object->SetLocalPosition(Turned(position));
  object->SetLocalRotation(Turned(rotation));
  // The scale is not mirrored: a size along an axis is the same on both sides.
  object->SetLocalScale(scale);
  object->SetParent(&parent, Keep::Local);
  for (int child : from.children) AddNode(child, *object, depth + 1);
}

void ModelReader::ShowMesh(const tinygltf::Node& node, Object& object) {
  const auto& mesh = model->meshes[node.mesh];
  MeshRenderer* renderer = nullptr;
  if (node.skin >= 0) {
    const auto& skin = At(file.skins, node.skin, "a skin");
    auto& skinned = object.Add<SkinnedRenderer>();
    const auto poses =
        skin.inverseBindMatrices >= 0 ? GltfNumbers(file, skin.inverseBindMatrices) : std::vector<float>();
    // Nodes can share a mesh, and the bind poses belong to the mesh, so the list begins anew
    // instead of growing with each node.
    mesh->bindPoses.clear();
    for (size_t i = 0; i < skin.joints.size(); ++i) {
      // Bones and bind poses are filled in step, because a joint number in the mesh is an index
      // into both. A joint whose node was left out of the tree gives an empty bone, which Pose
      // allows for.
      skinned.bones.push_back(Ref<Object>(At(nodes, skin.joints[i], "a bone")));
      mesh->bindPoses.push_back(poses.size() >= (i + 1) * 16 ? Turned(glm::make_mat4(&poses[i * 16])) : glm::mat4(1));
    }
    // Checked once here because MovePoints uses these numbers as indices without a test.
    for (auto& bound : mesh->weights)
      for (auto bone : bound.bones)
        if (bone >= mesh->bindPoses.size()) throw std::runtime_error("a point bound to a bone that is not there");
    if (skin.skeleton >= 0) skinned.rootBone = Ref<Object>(At(nodes, skin.skeleton, "a root bone"));
    renderer = &skinned;
  } else {
    // Without a skin there are no bones for the weights to mean. Blend shapes still need a
    // SkinnedRenderer, which mixes them in.
    mesh->weights.clear();
    renderer = mesh->blendShapes.empty() ? &object.Add<MeshRenderer>() : &object.Add<SkinnedRenderer>();
  }
  renderer->mesh = mesh;
  for (auto& part : file.meshes[node.mesh].primitives) {
    auto material = part.material >= 0 ? At(model->materials, part.material, "a material")
                                       : std::make_shared<Material>(ShaderFor("", false, false));
    renderer->materials.push_back(std::move(material));
  }
}

// The moved shapes are gathered over all clips first, so a shape that one clip moves also gets its
// values, even zeros, in the others that list it.
void ModelReader::ReadClips() {
  const auto moved = MovedShapes();
  for (auto& from : file.animations) {
    auto clip = std::make_shared<Clip>();
    clip->name = from.name;
    clip->loops = from.extras.Has("loop") && from.extras.Get("loop").IsBool() && from.extras.Get("loop").Get<bool>();
    for (auto& channel : from.channels) AddTrack(*clip, from, channel, moved);
    model->clips.push_back(std::move(clip));
  }
}

/// A shape that no clip ever moves belongs to the game: the form of a face must outlast her smile.
std::vector<std::vector<char>> ModelReader::MovedShapes() const {
  // One row for each node, with one flag for each shape. Rows stay empty for nodes whose shapes no
  // clip touches.
  std::vector<std::vector<char>> moved(file.nodes.size());
  for (auto& animation : file.animations) {
    for (auto& channel : animation.channels) {
      if (channel.target_path != "weights") continue;
      const auto& node = At(file.nodes, channel.target_node, "a node");
      auto& some = moved[channel.target_node];
      some.resize(ShapeNames(At(file.meshes, node.mesh, "a mesh")).size());
      if (some.empty()) continue;
      const auto values = GltfNumbers(file, At(animation.samplers, channel.sampler, "a sampler").output);
      // Values lie time by time with one for each shape: of 3 shapes, value 7 belongs to shape 1.
      // This also holds for spline tangents, which come in whole sets, and a tangent other than
      // zero counts as movement.
      for (size_t i = 0; i < values.size(); ++i)
        if (values[i] != 0) some[i % some.size()] = true;
    }
  }
  return moved;
}

void ModelReader::AddTrack(Clip& clip, const tinygltf::Animation& animation, const tinygltf::AnimationChannel& channel,
                           const std::vector<std::vector<char>>& moved) {
  const auto& sampler = At(animation.samplers, channel.sampler, "a sampler");
  const auto& node = At(file.nodes, channel.target_node, "a node");
  auto times = GltfNumbers(file, sampler.input);
  auto values = GltfNumbers(file, sampler.output);
  // The test for emptiness comes first, as it guards the division by the number of times.
  if (times.empty() || values.size() % times.size() != 0) throw std::runtime_error("a clip whose times don't fit");
  const size_t count = times.size();
  size_t width = values.size() / count;
  if (sampler.interpolation == "CUBICSPLINE" && width % 3 == 0) {
    // Close times make the curve; its tangents are left out.
    width /= 3;
    // Each time holds a tangent, the value and another tangent. With a width of 3, the value of
    // time 1 moves from 12..14 to 3..5. Targets lie before their sources, so working in place
    // loses nothing.
    for (size_t i = 0; i < count; ++i)
      std::copy_n(values.begin() + static_cast<ptrdiff_t>((i * 3 + 1) * width), width,
                  values.begin() + static_cast<ptrdiff_t>(i * width));
    values.resize(count * width);
  }

  ClipTrack track;
  track.object = node.name;
  track.steps = sampler.interpolation == "STEP";
  if (channel.target_path == "weights") {
    track.what = ClipTrack::What::Shapes;
    const auto& mesh = At(file.meshes, node.mesh, "a mesh");
    // AddNode left this node out of the tree, so its name would lead to no object; the names of
    // the shapes remain.
    if (!IsShown(mesh)) track.object.clear();
    const auto names = ShapeNames(mesh);
    if (names.size() != width) throw std::runtime_error("a clip with blend shapes that are not there");
    for (size_t i = 0; i < width; ++i)
      if (moved[channel.target_node][i]) track.names.push_back(names[i]);
    // Names and values are filtered by the same flags: with flags 1, 0, 1 the values a b c d e f
    // keep a c d f. The file's 0.4 becomes 40, since SkinnedRenderer counts in percent.
    for (size_t i = 0; i < values.size(); ++i)
      if (moved[channel.target_node][i % width]) track.values.push_back(values[i] * 100);
    width = track.names.size();
    if (width == 0) return;
  } else if (channel.target_path == "rotation" && width == 4) {
    track.what = ClipTrack::What::Rotation;
    // Values lie as x, y, z, w, so places 1 and 2 are y and z, the same signs that Turned changes.
    for (size_t i = 0; i < values.size(); ++i)
      track.values.push_back(i % 4 == 1 || i % 4 == 2 ? -values[i] : values[i]);
  } else if (width == 3 && (channel.target_path == "translation" || channel.target_path == "scale")) {
    const bool isScale = channel.target_path == "scale";
    track.what = isScale ? ClipTrack::What::Scale : ClipTrack::What::Position;
    for (size_t i = 0; i < values.size(); ++i) track.values.push_back(!isScale && i % 3 == 0 ? -values[i] : values[i]);
  } else {
    // Other targets, and known ones of an unexpected width, are left out without an error.
    return;
  }
  track.width = static_cast<int>(width);
  track.clock = clip.ClockOf(std::move(times));
  clip.tracks.push_back(std::move(track));
}

// Pictures are kept by image and not by texture, so two textures with one image share the result,
// and the sampler of the first decides how it is read. A failed load leaves the entry empty and is
// tried again.
std::shared_ptr<Texture> ModelReader::ReadPicture(int texture) {
  const auto& from = At(file.textures, texture, "a texture");
  const auto& image = At(file.images, from.source, "a picture");
  auto& picture = pictures[from.source];
  if (picture) return picture;
  const auto sampler = from.sampler < 0 ? tinygltf::Sampler() : At(file.samplers, from.sampler, "a sampler");
  // One beside the model is shared with others.
  if (image.uri.empty())
    picture = PictureFile::Read({reinterpret_cast<const char*>(image.image.data()), image.image.size()}, image.name,
                                PictureFile::photoPixels, sampler.minFilter != TINYGLTF_TEXTURE_FILTER_LINEAR);
  else picture = Resources::Load<Texture>(folder + image.uri);
  if (picture) picture->repeats = sampler.wrapS != TINYGLTF_TEXTURE_WRAP_CLAMP_TO_EDGE;
  return picture;
}

}  // namespace Engine
