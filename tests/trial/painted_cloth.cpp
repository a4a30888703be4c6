#include "tests/trial/painted_cloth.h"

#include "engine/draw/picture_file.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "engine/touch/input.h"
#include "engine/world/world.h"

namespace Trial {
namespace {

constexpr int pixels = 512;

std::string Hex(const glm::vec4& colour) {
  const glm::ivec3 c = glm::round(glm::vec3(colour) * 255.0f);
  return fmt::format("#{:02X}{:02X}{:02X}", c.r, c.g, c.b);
}

}  // namespace

LUMO_CLASS(Reel);
LUMO_CLASS(PaintedCloth);

void PaintedCloth::OnStart() {
  dab = brush->sprite;
  canvas = std::make_shared<RenderTarget>(pixels, pixels, PixelFormat::Rgba32, 1, true);
  easel->target = canvas;
  for (auto* renderer : GetObject().GetAllInChildren<SkinnedRenderer>())
    if (renderer->GetObject().name == garment) ShowOn(*renderer);
  Clean();
  if (const auto kept = Files::Read(File())) {
    if (auto picture = PictureFile::Read(*kept, File())) {
      Print(Sprite::Of(picture), glm::vec4(1), glm::vec2(0.5f), 1);
      washButton->SetActive(true);
    }
  }
}

void PaintedCloth::ShowOn(SkinnedRenderer& renderer) {
  collider = &renderer.GetObject().GetOrAdd<MeshCollider>();
  for (int part = 0; part < static_cast<int>(renderer.materials.size()); ++part) {
    if (renderer.materials[static_cast<size_t>(part)]->name != "Cloth") continue;
    clothPart = part;
    auto& material = renderer.OwnMaterial(part);
    easel->background = material.Colour();
    material.SetColour(glm::vec4(1));
    material.SetMainTexture(canvas);
  }
}

void PaintedCloth::Wash() {
  Clean();
  Files::Delete(File());
}

void PaintedCloth::Clean() {
  easel->clear = Clear::Colour;
  brush->SetEnabled(false);
  easel->Draw();
  easel->clear = Clear::Nothing;
  washButton->SetActive(false);
}

void PaintedCloth::Print(const std::shared_ptr<Sprite>& picture, const glm::vec4& tint, const glm::vec2& at,
                         float width) {
  brush->SetEnabled(true);
  brush->sprite = picture;
  brush->colour = tint;
  brush->GetObject().SetLocalScale(glm::vec3(width / brush->Size().x));
  brush->GetObject().SetLocalPosition(glm::vec3(at - 0.5f, 1));
  easel->Draw();
  brush->SetEnabled(false);
}

void PaintedCloth::OnPointerDown(PointerEvent& event) {
  isPainting = false;
  Stroke(event);
  if (auto* sound = Get<SoundSource>()) sound->Play();
}

void PaintedCloth::OnDrag(PointerEvent& event) { Stroke(event); }

void PaintedCloth::OnPointerUp(PointerEvent&) {
  if (auto* sound = Get<SoundSource>()) sound->Stop();
}

void PaintedCloth::Stroke(PointerEvent& event) {
  // Two fingers look at her, they don't paint.
  auto* reel = reels->FirstOn();
  if (!reel || !collider || Input::Touches().size() > 1) return;
  const auto hit = collider->Hit(eye->RayThrough(event.position));
  const auto& mesh = collider->Get<SkinnedRenderer>()->mesh;
  if (!hit || mesh->SubMeshOf(hit->triangle) != clothPart) {
    isPainting = false;
    return;
  }
  const glm::vec4 colour = reel->Get<Reel>()->colour;
  // Over a seam the stroke goes on elsewhere on the cloth.
  const float way = glm::distance(hit->uv, last);
  const int steps = isPainting && way < brushWidth * 4 ? 1 + static_cast<int>(way / brushWidth * 4) : 1;
  const glm::vec2 from = steps > 1 ? last : hit->uv;
  for (int i = 1; i <= steps; ++i) Print(dab, colour, glm::mix(from, hit->uv, float(i) / float(steps)), brushWidth);
  last = hit->uv;
  isPainting = true;
  washButton->SetActive(true);
  const glm::ivec2 pixel = glm::clamp(glm::ivec2(last * float(pixels)), 0, pixels - 1);
  touched = Hex(canvas->Read(pixel.x, pixel.y, 1, 1)->Pixel(0, 0));
}

void PaintedCloth::OnPause(bool paused) {
  if (paused) Keep();
}

void PaintedCloth::Keep() {
  if (canvas && washButton && washButton->IsActive()) Files::Write(File(), PictureFile::WritePng(*canvas->Read()));
}

std::string PaintedCloth::File() const { return Folders::Persistent() + "/" + garment + ".png"; }

}  // namespace Trial
