/*
 * Draws lists of calls with OpenGL ES, in an order that saves overdraw and changes of state. Begin
 * picks the target and keeps viewport and limits in variables of this file, which Draw reads
 * afterwards, so Begin has to come first. Draw lets Arrange sort the calls, drops those out of
 * sight or without time for their upload, and sends a program's or material's values when these
 * change. SmoothEdges and Cover are built on the same path, with a square as the mesh.
 */
#include "engine/draw/gpu/painter.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <tuple>

#include "engine/base/spare_time.h"
#include "engine/draw/gpu/draw_statistics.h"
#include "engine/draw/gpu/mesh_copy.h"
#include "engine/draw/light.h"
#include "engine/draw/material.h"
#include "engine/draw/screen.h"

namespace Engine {

namespace {

constexpr int lastSolidQueue = 2500;
/// Of so many triangles the processor's other cores begin to paint while the next ones are prepared.
constexpr int worthBeginning = 4000;

// What is drawn into now, and how much of it may be touched.
PixelBox viewport;
std::optional<PixelBox> limits;

/// On a scale from -1 to 1.
glm::vec2 OnePixel() { return 2.0f / glm::vec2(glm::max(viewport.high - viewport.low, 1)); }

/// Makes the limits the edges of the view, for whoever asks what is seen. A line around something needs some room more.
glm::mat4 WithinLimits(const glm::mat4& toScreen) {
  // Scales and shifts clip space so that the limits come to lie at -1 and 1. In a view 100 pixels
  // wide with limits from 40 to 60, the room makes it 32 to 68, which is -0.36 to 0.36; the scale
  // is then about 2.78 and the shift 0.
  if (!limits) return toScreen;
  constexpr int room = 8;
  const glm::vec2 low = glm::vec2(limits->low - room - viewport.low) * OnePixel() - 1.0f;
  const glm::vec2 high = glm::vec2(limits->high + room - viewport.low) * OnePixel() - 1.0f;
  const glm::vec2 scale = 2.0f / (high - low), shift = -(low + high) / (high - low);
  glm::mat4 closer(1);
  closer[0][0] = scale.x;
  closer[1][1] = scale.y;
  closer[3] = {shift, 0, 1};
  return closer * toScreen;
}

// Boxes that don't meet have a Common with high below low, and glScissor refuses negative sizes,
// hence the 0. The scissor test stays on until the caller turns it off.
void SetLimits(const PixelBox& box) {
  const auto size = glm::max(box.high - box.low, 0);
  glEnable(GL_SCISSOR_TEST);
  glScissor(box.low.x, box.low.y, size.x, size.y);
}

const Texture& StandIn(const std::string& kind) {
  static const auto one = [](const glm::vec4& colour) {
    auto texture = std::make_shared<Texture>(1, 1);
    texture->SetPixel(0, 0, colour);
    texture->smooth = false;  // There is nothing to smooth.
    return texture;
  };
  static const auto white = one({1, 1, 1, 1}), clear = one({0, 0, 0, 0});
  return kind == "white" ? *white : *clear;
}

/// Hands a pose to the skinned shaders. All that one body wears has the same.
void SendBones(const std::vector<glm::mat4>& bones) {
  static std::vector<glm::mat4> sent;
  // An equal pose is neither sent nor bound again, which relies on binding point 0 keeping this
  // buffer between calls.
  if (sent == bones) return;
  sent = bones;
  static const GLuint buffer = [] {
    GLuint made;
    glGenBuffers(1, &made);
    return made;
  }();
  glBindBufferBase(GL_UNIFORM_BUFFER, 0, buffer);
  constexpr auto most = DrawCall::mostBones;
  // New storage for each pose lets draws that still wait keep reading the old one. It has the full
  // size even for few bones, because the shader's block may be larger than the pose; bones beyond
  // the most are cut off.
  glBufferData(GL_UNIFORM_BUFFER, most * sizeof(glm::mat4), nullptr, GL_STREAM_DRAW);
  glBufferSubData(GL_UNIFORM_BUFFER, 0, static_cast<GLsizeiptr>(std::min(bones.size(), most) * sizeof(glm::mat4)),
                  bones.data());
}

void SetState(const Shader& shader, bool blend) {
  if (blend) glEnable(GL_BLEND);
  else glDisable(GL_BLEND);
  if (shader.testDepth) glEnable(GL_DEPTH_TEST);
  else glDisable(GL_DEPTH_TEST);
  // What is blended must not write depth, or it would hide things behind it that are drawn later.
  glDepthMask(shader.writeDepth && !blend);
  if (shader.hide == 'n') {
    glDisable(GL_CULL_FACE);
  } else {
    glEnable(GL_CULL_FACE);
    glCullFace(shader.hide == 'f' ? GL_FRONT : GL_BACK);
  }
}

}  // namespace

bool IsSeen(const Box& box, const glm::mat4& toScreen) {
  // Out of sight when all eight corners lie beyond the same edge.
  int beyond[6] = {};
  // The bits of i choose the corner: 5 is 101 in binary, so it takes high x, low y and high z.
  for (int i = 0; i < 8; ++i) {
    const glm::vec4 corner = toScreen * glm::vec4(i & 1 ? box.high.x : box.low.x, i & 2 ? box.high.y : box.low.y,
                                                  i & 4 ? box.high.z : box.low.z, 1);
    for (int axis = 0; axis < 3; ++axis) {
      // Compared with w instead of divided by it, so that corners behind the eye don't flip to the
      // other side. The test errs towards seen: a box that passes by a corner of the screen may
      // count as seen.
      beyond[axis * 2] += corner[axis] < -corner.w;
      beyond[axis * 2 + 1] += corner[axis] > corner.w;
    }
  }
  return std::none_of(std::begin(beyond), std::end(beyond), [](int corners) { return corners == 8; });
}

// Rounds the two edges, not the width, so that neighbouring parts share their edge: what ends at
// 0.333 of 100 pixels and what begins there both get 33, without gap or overlap.
PixelBox PixelBox::Of(const glm::vec4& part, const glm::ivec2& size) {
  const glm::ivec2 low = glm::round(glm::vec2(part) * glm::vec2(size));
  const glm::ivec2 high = glm::round(glm::vec2(part.x + part.z, part.y + part.w) * glm::vec2(size));
  return {low, glm::max(low, high)};
}

void Painter::Begin(RenderTarget& target, const glm::vec4& part, Clear clear, const glm::vec4& background,
                    const std::optional<PixelBox>& within) {
  // When nothing can be drawn, viewport and limits stay those of the Begin before.
  if (target.IsGone() || !Screen::CanDraw()) return;
  target.Begin();
  viewport = PixelBox::Of(part, {target.Width(), target.Height()});
  limits = within;
  glViewport(viewport.low.x, viewport.low.y, viewport.high.x - viewport.low.x, viewport.high.y - viewport.low.y);
  if (clear == Clear::Nothing) return;
  // glClear ignores the viewport but heeds the scissor box and the depth mask, so both are set
  // before it.
  SetLimits(within ? viewport.Common(*within) : viewport);
  glDepthMask(GL_TRUE);
  // Colours are multiplied by their alpha, as the blending in Draw expects: red 0.8 with alpha 0.5
  // is stored as 0.4.
  glClearColor(background.r * background.a, background.g * background.a, background.b * background.a, background.a);
  glClear(GL_DEPTH_BUFFER_BIT | (clear == Clear::Colour ? GL_COLOR_BUFFER_BIT : 0));
  glDisable(GL_SCISSOR_TEST);
}

// Asks for time before each upload. On false the call is left out of this picture, but what was
// sent stays sent, so the next try goes on from there.
bool Painter::HasTimeFor(const Material& material) {
  if (!SpareTime::IsLimited()) return true;
  for (auto& [name, picture] : material.pictures) {
    if (!picture || picture->IsSent()) continue;
    if (!SpareTime::IsLeft()) return false;
    picture->Upload();
  }
  return SpareTime::IsLeft();
}

void Painter::Draw(const DrawList& list, const View& view) {
  if (!Screen::CanDraw()) return;
  static std::vector<Entry> entries;  // Keeps its room from picture to picture.
  Arrange(list, view, entries);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  const bool byProcessor = Screen::Get().IsPaintedByProcessor();
  const Program* program = nullptr;
  const Material* material = nullptr;
  int waiting = 0;
  // Serves the test of what is seen; the shaders get the view's own matrix.
  const glm::mat4 seen = WithinLimits(view.matrix);
  if (limits) SetLimits(*limits);
  for (auto& entry : entries) {
    const auto& call = *entry.call;
    // What is flat takes little, and may be what hides the rest meanwhile.
    const bool isFlat = entry.queue > lastSolidQueue && !call.bones;
    // Time matters just for a mesh that has no copy yet. One that has been sent before is drawn
    // even when time is short, so it doesn't vanish from the picture.
    if (!isFlat && !call.mesh->gpu && !HasTimeFor(*call.material)) continue;
    const auto& mesh = MeshCopy::Of(*call.mesh);
    const bool bones = call.bones && !call.bones->empty();
    // Given bounds are tested without the call's place, the mesh's own with it. Bones may carry
    // vertices out of the mesh's box, so a posed mesh without given bounds is drawn untested.
    if (call.bounds ? !IsSeen(*call.bounds, seen) : !bones && !IsSeen(mesh.bounds, seen * call.place)) continue;

    const auto& shader = *entry.shader;
    const bool option = !shader.option.empty() && call.material->Uses(shader.option);
    const auto& wanted = shader.For(call.material->keywords, {bones, view.air != nullptr, option});
    if (program != &wanted) {
      program = &wanted;
      // Uniforms belong to a program, so after a change the material's values have to be sent
      // again even if the material is the same.
      material = nullptr;
      glUseProgram(program->handle);
      glUniformMatrix4fv(program->camera, 1, GL_FALSE, &view.matrix[0][0]);
      glUniform3fv(program->eye, 1, &view.eye[0]);
      glUniform3fv(program->light, 1, &view.lamp[0]);
      glUniform3fv(program->leftward, 1, &view.leftward[0]);
      if (view.air) {
        const glm::vec4 air[] = {view.air->below, view.air->above, view.air->left, view.air->right};
        glUniform4fv(program->air, 4, &air[0][0]);
      }
      const auto onePixel = OnePixel();
      glUniform2fv(program->onePixel, 1, &onePixel[0]);
    }
    if (material != call.material.get()) {
      material = call.material.get();
      SetState(shader, shader.blend || material->IsOn("_ALPHABLEND_ON"));
      glUniform4f(program->pictureArea, material->textureOffset.x, material->textureOffset.y, material->textureScale.x,
                  material->textureScale.y);
      for (auto& wish : program->properties) SendProperty(wish, *material, shader);
    }
    if (bones) SendBones(*call.bones);
    else glUniformMatrix4fv(program->object, 1, GL_FALSE, &call.place[0][0]);
    // Left-handed triangles run clockwise; a mirrored object turns them round.
    glFrontFace(!bones && glm::determinant(glm::mat3(call.place)) < 0 ? GL_CCW : GL_CW);

    if (const int triangles = mesh.Draw(call.subMesh)) {
      ++DrawStatistics::Now().drawCalls;
      DrawStatistics::Now().triangles += triangles;
      waiting += triangles;
      // With three calls of 1500 triangles the third brings the sum to 4500, which flushes and
      // starts again from 0.
      if (waiting < worthBeginning || !byProcessor) continue;
      glFlush();
      waiting = 0;
    }
  }
  glDisable(GL_SCISSOR_TEST);
  // Writing depth is switched on again, since a mask left off by blended things would also keep a
  // later glClear from the depth.
  glDepthMask(GL_TRUE);
  // The entries point into the caller's list and must not outlive it; clearing keeps the vector's
  // room.
  entries.clear();
}

void Painter::Arrange(const DrawList& list, const View& view, std::vector<Entry>& entries) {
  entries.clear();
  for (auto& call : list.calls) {
    if (!call.mesh || !call.material) continue;
    const auto& shader = Shader::Find(call.material->shader, call.material->name);
    // A queue below 0 in the material means that the shader's queue holds.
    const int queue = call.material->queue >= 0 ? call.material->queue : shader.queue;
    entries.push_back({&call, &shader, queue});
    // Depth is the w of the box's middle, which grows with the distance in a perspective view. A
    // mesh without a copy has no box here yet and keeps 0, so it sorts as the nearest among those
    // of its shader.
    if (queue <= lastSolidQueue && !call.bones && call.mesh->gpu) {
      const auto& box = static_cast<const MeshCopy*>(call.mesh->gpu.get())->bounds;
      entries.back().depth = (view.matrix * call.place * glm::vec4((box.low + box.high) / 2.0f, 1)).w;
    }
    // Puts the same call in a second time with the outline shader. At queue 2500 it comes after
    // the solid things with lower queues and before the blended ones.
    if (shader.contour && queue < lastSolidQueue) entries.push_back({&call, &Shader::Find("Contour"), lastSolidQueue});
  }
  std::sort(entries.begin(), entries.end(), [](const Entry& a, const Entry& b) {
    if (a.queue != b.queue) return a.queue < b.queue;
    const auto &x = *a.call, &y = *b.call;
    // What hides others comes first, so that nobody paints them: by name, "Cloth" before "Skin", then what is near.
    if (a.queue <= lastSolidQueue)
      return std::tie(a.shader->name, a.depth, x.material, x.mesh, a.call) <
             std::tie(b.shader->name, b.depth, y.material, y.mesh, b.call);
    // Within a layer and order the farthest comes first, as blending needs: distances 9 and 4
    // compare as -9 and -4. The call's address settles ties, since std::sort doesn't keep the
    // order of equals.
    return std::tuple(x.sortingLayer, x.sortingOrder, -x.distance, a.call) <
           std::tuple(y.sortingLayer, y.sortingOrder, -y.distance, b.call);
  });
}

void Painter::SendProperty(const Program::Wish& wish, const Material& material, const Shader& shader) {
  // A unit below 0 marks a number and not a texture. The material's value goes before the shader's
  // preset, and without either zeros are sent, so that no value of the material before remains in
  // the program.
  if (wish.unit < 0) {
    const auto own = material.values.find(wish.name);
    const auto preset = own == material.values.end() ? shader.values.find(wish.name) : own;
    const glm::vec4 value = preset == shader.values.end() ? glm::vec4(0) : preset->second;
    if (wish.numbers == 1) glUniform1f(wish.place, value.x);
    else if (wish.numbers == 2) glUniform2fv(wish.place, 1, &value[0]);
    else if (wish.numbers == 3) glUniform3fv(wish.place, 1, &value[0]);
    else glUniform4fv(wish.place, 1, &value[0]);
    return;
  }
  const auto own = material.pictures.find(wish.name);
  const auto* texture = own == material.pictures.end() ? nullptr : own->second.get();
  const auto preset = shader.pictures.find(wish.name);
  if (!texture) texture = &StandIn(preset == shader.pictures.end() ? "white" : preset->second);
  // First the unit: sending a texture binds it, too.
  glActiveTexture(GL_TEXTURE0 + wish.unit);
  unsigned handle = texture->Handle();
  if (!handle) handle = StandIn("clear").Handle();
  glBindTexture(GL_TEXTURE_2D, handle);
  glActiveTexture(GL_TEXTURE0);
}

void Painter::SmoothEdges(RenderTarget& picture, const PixelBox& part) {
  // An edge may go on beyond the part.
  constexpr int reach = 4;
  static const auto material = std::make_shared<Material>("SmoothEdges");
  // A picture can't be read while it is drawn into, so the shader reads from a borrowed copy.
  auto before = RenderTarget::Borrow(picture.Width(), picture.Height(), picture.Format());
  SetLimits({part.low - reach, part.high + reach});
  picture.CopyTo(*before);
  material->SetMainTexture(before);
  // Replaces viewport and limits and leaves them so: whoever wants to draw on afterwards has to
  // call Begin again.
  Begin(picture, {0, 0, 1, 1}, Clear::Nothing, {}, part);
  Cover(*material);
  // The material lives on between calls and would otherwise hold the borrowed target after it was
  // given back.
  material->SetMainTexture(nullptr);
  RenderTarget::GiveBack(std::move(before));
}

// The view's matrix is the identity here, so the corners from -1 to 1 are already clip
// coordinates. They run clockwise, which Draw counts as the front.
void Painter::Cover(const Material& material) {
  static const auto square = [] {
    auto mesh = std::make_shared<Mesh>();
    mesh->positions = {{-1, -1, 0}, {-1, 1, 0}, {1, 1, 0}, {1, -1, 0}};
    mesh->uv = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
    mesh->subMeshes = {{0, 1, 2, 0, 2, 3}};
    return mesh;
  }();
  DrawList list;
  // This shared pointer owns nothing. That suffices because Draw is done with the material before
  // the caller's reference can end.
  list.Add({square, 0, std::shared_ptr<const Material>(std::shared_ptr<void>(), &material)});
  Draw(list, {});
}

}  // namespace Engine
