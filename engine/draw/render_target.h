#pragma once

#include <memory>

#include "engine/draw/texture.h"

namespace Engine {

/// A texture that a camera draws into. Its pixels live on the GPU only.
class RenderTarget : public Texture {
 public:
  RenderTarget(int width, int height, PixelFormat format = PixelFormat::Rgba32, int samples = 1, bool mipmaps = false);
  ~RenderTarget() override;

  /// A picture of the screen in another size: cameras show in it what they show there.
  bool showsScreen = false;

  /// One from the pool, or a new one; what it shows is left over from its last use.
  static std::shared_ptr<RenderTarget> Borrow(int width, int height, PixelFormat format = PixelFormat::Rgba32,
                                              int samples = 1);
  static void GiveBack(std::shared_ptr<RenderTarget> target);
  /// Lets go of those that nobody uses.
  static void EmptyPool();

  /// Reads a rectangle (lower left corner first) into a texture of that size.
  std::shared_ptr<Texture> Read(int x, int y, int width, int height) const;
  std::shared_ptr<Texture> Read() const { return Read(0, 0, Width(), Height()); }

  int Samples() const { return samples; }
  /// Everything drawn from here on lands in it.
  void Begin();
  /// Off: the samples so far are joined, and what follows goes straight into the finished picture. On: a new picture
  /// begins.
  void UseSamples(bool value);
  /// What was drawn becomes its picture.
  void Upload() const override;
  void Release() override;
  void CopyTo(RenderTarget& other) const;
  /// Copies the picture over the whole window.
  void Show(int windowWidth, int windowHeight) const;

 private:
  void Make() const;
  void Drop();

  int samples;
  // The frame that is drawn into, and the one of the finished picture; the same unless there are samples to average.
  mutable unsigned frame = 0, finished = 0, colours = 0, depth = 0;
  mutable bool drawn = false;
  bool usesSamples = true;
};

}  // namespace Engine
