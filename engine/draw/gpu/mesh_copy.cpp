/*
 * Holds the vertex array and buffers of a mesh and draws one of its triangle lists at a time. Of
 * finds the copy in mesh.gpu, makes it on first use and runs Update when the mesh's version
 * differs from the one noted. Update hands the parts to Send, which skips what has the same size
 * and hash as before, then points the vertex attributes at the buffers. Draw relies on the sizes
 * and starts that Update left, and all of it needs a current GL context.
 */
#include "engine/draw/gpu/mesh_copy.h"

#include <GLES3/gl3.h>

#include <functional>
#include <string_view>

#include "engine/draw/gpu/draw_statistics.h"

namespace Engine {

namespace {

struct Attribute {
  int part, place, numbers;
  GLenum type;
  bool share;
  int stride;
  size_t offset;
  // For vertices without it.
  float otherwise[4];
};

enum { Positions, Normals, Uv, Colours, Weights, Uv2, Triangles, Count };

// Weights stands in two rows because bone numbers and weights lie interleaved in one buffer of
// BoneWeights, told apart by stride and offset.
constexpr Attribute attributes[] = {
    {Positions, 0, 3, GL_FLOAT, false, 0, 0, {}},
    {Normals, 1, 3, GL_FLOAT, false, 0, 0, {0, 0, -1, 0}},
    {Uv, 2, 2, GL_FLOAT, false, 0, 0, {}},
    {Colours, 3, 4, GL_UNSIGNED_BYTE, true, 0, 0, {1, 1, 1, 1}},
    {Weights, 4, 4, GL_UNSIGNED_SHORT, false, sizeof(BoneWeights), offsetof(BoneWeights, bones), {}},
    {Weights, 5, 4, GL_FLOAT, false, sizeof(BoneWeights), offsetof(BoneWeights, weights), {1, 0, 0, 0}},
    {Uv2, 6, 2, GL_FLOAT, false, 0, 0, {}},
};

}  // namespace

const MeshCopy& MeshCopy::Of(const Mesh& mesh) {
  if (!mesh.gpu) mesh.gpu = std::make_shared<MeshCopy>();
  auto& copy = *static_cast<MeshCopy*>(mesh.gpu.get());
  if (copy.version != mesh.Version()) copy.Update(mesh);
  return copy;
}

MeshCopy::~MeshCopy() {
  if (!vertexArray) return;
  glDeleteVertexArrays(1, &vertexArray);
  glDeleteBuffers(Count, buffers.data());
}

void MeshCopy::Send(int part, const void* data, size_t size) {
  const size_t mark = std::hash<std::string_view>()({static_cast<const char*>(data), size});
  if (size == sizes[part] && mark == marks[part]) return;
  const bool again = sizes[part] > 0;
  sizes[part] = size;
  marks[part] = mark;
  const GLenum kind = part == Triangles ? GL_ELEMENT_ARRAY_BUFFER : GL_ARRAY_BUFFER;
  glBindBuffer(kind, buffers[part]);
  glBufferData(kind, static_cast<GLsizeiptr>(size), data, again ? GL_DYNAMIC_DRAW : GL_STATIC_DRAW);
}

void MeshCopy::Update(const Mesh& mesh) {
  if (!vertexArray) {
    glGenVertexArrays(1, &vertexArray);
    glGenBuffers(Count, buffers.data());
  }
  version = mesh.Version();
  ++DrawStatistics::Now().uploads;
  // Bound before anything is sent, since the vertex array records the index buffer and the
  // attribute pointers that are set while it is bound.
  glBindVertexArray(vertexArray);

  const size_t vertices = mesh.positions.size();
  // Longer data is cut to the number of positions, shorter data counts as absent: with 100
  // positions and 80 normals the size becomes 0, and Draw uses the normal (0, 0, -1) instead.
  auto send = [&]<class T>(int part, const std::vector<T>& data) {
    // Another length than the positions' would read beyond its end.
    Send(part, data.data(), data.size() >= vertices ? vertices * sizeof(T) : 0);
  };
  send(Positions, mesh.positions);
  send(Normals, mesh.normals);
  send(Uv, mesh.uv);
  send(Colours, mesh.colours);
  send(Weights, mesh.weights);
  send(Uv2, mesh.uv2);

  std::vector<uint32_t> corners;
  // Has one entry more than there are lists: lists of 6 and 9 corners give 0, 6, 15, so list 1 is
  // 9 corners from the sixth on.
  starts.assign(1, 0);
  for (auto& list : mesh.subMeshes) {
    const size_t first = corners.size();
    corners.insert(corners.end(), list.begin(), list.begin() + list.size() / 3 * 3);
    // A corner beyond the vertices would make the GPU read outside the buffers. It becomes 0,
    // which keeps the count of corners and so the starts.
    for (size_t i = first; i < corners.size(); ++i)
      if (corners[i] >= vertices) corners[i] = 0;
    starts.push_back(corners.size());
  }
  Send(Triangles, corners.data(), vertices ? corners.size() * sizeof(uint32_t) : 0);

  for (auto& one : attributes) {
    if (!sizes[one.part]) {
      glDisableVertexAttribArray(one.place);
      continue;
    }
    // glVertexAttribPointer takes the buffer that is bound at that moment.
    glBindBuffer(GL_ARRAY_BUFFER, buffers[one.part]);
    glEnableVertexAttribArray(one.place);
    glVertexAttribPointer(one.place, one.numbers, one.type, one.share, one.stride,
                          reinterpret_cast<const void*>(one.offset));
  }
  bounds = mesh.Bounds();
}

int MeshCopy::Draw(int subMesh) const {
  if (subMesh < 0 || subMesh + 1 >= static_cast<int>(starts.size()) || !sizes[Triangles]) return 0;
  const int count = static_cast<int>(starts[subMesh + 1] - starts[subMesh]);
  if (!count) return 0;
  glBindVertexArray(vertexArray);
  // These constant values belong to the context and not to the vertex array, so another mesh may
  // have changed them since.
  for (auto& one : attributes)
    if (!sizes[one.part]) glVertexAttrib4fv(one.place, one.otherwise);
  const auto first = reinterpret_cast<const void*>(starts[subMesh] * sizeof(uint32_t));
  glDrawElements(GL_TRIANGLES, count, GL_UNSIGNED_INT, first);
  return count / 3;
}

}  // namespace Engine
