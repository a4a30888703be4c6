/*
 * Draws into a texture through OpenGL framebuffers, which are made at the first use. With several
 * samples, drawing goes into a multisampled frame and is joined into the texture's own frame only
 * when somebody needs the picture; otherwise both are the same frame. `Begin` marks the target as
 * drawn, and `Upload` settles that before reading, copying or showing. A small pool keeps returned
 * targets for the next borrower of the same kind.
 */
#include "engine/draw/render_target.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <deque>

#include "engine/base/log.h"
#include "engine/draw/screen.h"

namespace Engine {

namespace {

constexpr size_t pooledAtMost = 8;

std::deque<std::shared_ptr<RenderTarget>>& Pool() {
  static std::deque<std::shared_ptr<RenderTarget>> pool;
  return pool;
}

/// Drawing goes on into the same frame and within the same limits.
class Aside {
 public:
  Aside() : isLimited(glIsEnabled(GL_SCISSOR_TEST)) {
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &frame);
    glGetBooleanv(GL_DEPTH_WRITEMASK, &writesDepth);
    // Clearing and blitting are cut off at the scissor box, and depth is cleared only where it may
    // be written, so both limits are lifted for the while.
    glDisable(GL_SCISSOR_TEST);
    glDepthMask(GL_TRUE);
  }
  ~Aside() {
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    if (isLimited) glEnable(GL_SCISSOR_TEST);
    glDepthMask(writesDepth);
  }
  Aside(const Aside&) = delete;

 private:
  GLboolean isLimited, writesDepth;
  GLint frame;
};

/// As many as are asked for, if the driver has them.
int SamplesFor(GLenum kind, int wanted) {
  GLint most = 0;
  // The driver lists its sample counts from the largest down, so the first is the most. If it has
  // none, the 0 stays.
  glGetInternalformativ(GL_RENDERBUFFER, kind, GL_SAMPLES, 1, &most);
  return std::min(most, wanted);
}

// Attaches to whichever frame is bound at the moment, so the caller binds first. The buffer is the
// caller's to delete.
GLuint Attach(GLenum part, GLenum kind, int samples, int width, int height) {
  GLuint buffer;
  glGenRenderbuffers(1, &buffer);
  glBindRenderbuffer(GL_RENDERBUFFER, buffer);
  glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples > 1 ? samples : 0, kind, width, height);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, part, GL_RENDERBUFFER, buffer);
  return buffer;
}

}  // namespace

RenderTarget::RenderTarget(int width, int height, PixelFormat format, int samples, bool mipmaps)
    : Texture(width, height, format, mipmaps), samples(std::clamp(samples, 1, 4)) {}

RenderTarget::~RenderTarget() { Drop(); }

std::shared_ptr<RenderTarget> RenderTarget::Borrow(int width, int height, PixelFormat format, int samples) {
  auto& pool = Pool();
  auto found = std::find_if(pool.begin(), pool.end(), [&](auto& one) {
    return one->Width() == width && one->Height() == height && one->Format() == format && one->samples == samples;
  });
  if (found == pool.end()) return std::make_shared<RenderTarget>(width, height, format, samples);
  auto target = *found;
  // Out of the pool while it is lent, so nobody else can get it.
  pool.erase(found);
  return target;
}

void RenderTarget::GiveBack(std::shared_ptr<RenderTarget> target) {
  if (!target || target->IsGone()) return;
  Pool().push_back(std::move(target));
  // The one that has waited longest goes first.
  if (Pool().size() > pooledAtMost) Pool().pop_front();
}

void RenderTarget::EmptyPool() { Pool().clear(); }

void RenderTarget::Make() const {
  const Aside aside;
  // Has to come before the texture's handle is attached below.
  Reserve();
  glGenFramebuffers(1, &finished);
  glBindFramebuffer(GL_FRAMEBUFFER, finished);
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, handle, 0);
  frame = finished;
  // In the order of `PixelFormat`, whose value is the index.
  static constexpr GLenum kinds[] = {GL_R8, GL_RGB8, GL_RGBA8, GL_RGBA16F, GL_RGBA32F};
  const GLenum kind = kinds[static_cast<int>(format)];
  // Colour and depth need the same number of samples or the frame is incomplete, so the smaller
  // limit counts. If 4 are wanted and depth has 4 but the colour kind 0, the result is 0 and no
  // second frame is made.
  const int possible = samples > 1 ? SamplesFor(kind, SamplesFor(GL_DEPTH_COMPONENT24, samples)) : 1;
  if (possible > 1) {
    glGenFramebuffers(1, &frame);
    glBindFramebuffer(GL_FRAMEBUFFER, frame);
    colours = Attach(GL_COLOR_ATTACHMENT0, kind, possible, width, height);
  }
  depth = Attach(GL_DEPTH_ATTACHMENT, GL_DEPTH_COMPONENT24, possible, width, height);
  if (glCheckFramebufferStatus(GL_FRAMEBUFFER) != GL_FRAMEBUFFER_COMPLETE)
    Log::Error("Nothing can be drawn into a picture of {} x {} in format {}", width, height, static_cast<int>(format));
  glClearColor(0, 0, 0, 0);
  // New storage holds anything until it is cleared. Without samples the same frame is cleared
  // twice, which does no harm.
  for (GLuint one : {finished, frame}) {
    glBindFramebuffer(GL_FRAMEBUFFER, one);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
  }
}

void RenderTarget::Drop() {
  if (!frame) return;
  // Both names may mean one frame, which is deleted once. Deleting a buffer named 0 does nothing.
  if (frame != finished) glDeleteFramebuffers(1, &frame);
  glDeleteFramebuffers(1, &finished);
  glDeleteRenderbuffers(1, &colours);
  glDeleteRenderbuffers(1, &depth);
  frame = finished = colours = depth = 0;
}

// Leaves its frame and viewport set for the drawing that follows.
void RenderTarget::Begin() {
  if (gone || !Screen::CanDraw()) return;
  if (!frame) Make();
  glBindFramebuffer(GL_FRAMEBUFFER, usesSamples ? frame : finished);
  glViewport(0, 0, width, height);
  drawn = true;
  version = NextEdition();
}

void RenderTarget::UseSamples(bool value) {
  // Has to happen while `usesSamples` is still on, because `Upload` joins the samples only then.
  if (usesSamples && !value) Upload();
  usesSamples = value;
}

void RenderTarget::Upload() const {
  if (gone || !Screen::CanDraw()) return;
  if (!frame) Make();
  Texture::Upload();
  if (!drawn) return;
  // Cleared first, so that asking again without new drawing costs no second join.
  drawn = false;
  if (frame != finished && usesSamples) {
    const Aside aside;
    glBindFramebuffer(GL_READ_FRAMEBUFFER, frame);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, finished);
    glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
  }
  // Only now, since the smaller levels are worked out from the joined picture.
  if (mipmaps) {
    glBindTexture(GL_TEXTURE_2D, handle);
    glGenerateMipmap(GL_TEXTURE_2D);
  }
}

std::shared_ptr<Texture> RenderTarget::Read(int x, int y, int blockWidth, int blockHeight) const {
  auto copy = std::make_shared<Texture>(blockWidth, blockHeight, format);
  Upload();
  // Where nothing can be drawn, the caller still gets a texture of the right size instead of null.
  if (!handle) return copy;
  copy->bytes = ReadBack(x, y, copy->Width(), copy->Height());
  copy->changedTo = copy->Height();
  return copy;
}

void RenderTarget::CopyTo(RenderTarget& other) const {
  Upload();
  // Makes the other's frame if it has none, and joins what was drawn there earlier; left for
  // later, that would land on top of the copy.
  other.Upload();
  if (!frame || !other.frame) return;
  other.version = NextEdition();
  glBindFramebuffer(GL_READ_FRAMEBUFFER, finished);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, other.finished);
  // At the same size pixels are copied one to one; otherwise they are blended.
  glBlitFramebuffer(0, 0, width, height, 0, 0, other.width, other.height, GL_COLOR_BUFFER_BIT,
                    other.width == width && other.height == height ? GL_NEAREST : GL_LINEAR);
}

void RenderTarget::Show(int windowWidth, int windowHeight) const {
  Upload();
  if (!frame) return;
  // Otherwise a leftover scissor box would cut the picture in the window, which is frame 0.
  glDisable(GL_SCISSOR_TEST);
  glBindFramebuffer(GL_READ_FRAMEBUFFER, finished);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
  glBlitFramebuffer(0, 0, width, height, 0, 0, windowWidth, windowHeight, GL_COLOR_BUFFER_BIT,
                    windowWidth == width && windowHeight == height ? GL_NEAREST : GL_LINEAR);
}

void RenderTarget::Release() {
  Drop();
  Texture::Release();
}

}  // namespace Engine
