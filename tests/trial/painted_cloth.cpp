/*
 * Paints on the meshes of a figure, one MeshPainter for each matching renderer, and keeps the
 * result as PNG files. A touch is first resolved to the nearest mesh, which also chooses the
 * painter that the stroke or picture then uses. Finished items go through Note into the history,
 * which drives the undo and redo buttons. Pausing, quitting and destroying write the canvases
 * back.
 */
#include "tests/trial/painted_cloth.h"

#include "engine/draw/picture_file.h"
#include "engine/files/files.h"
#include "engine/files/folders.h"
#include "engine/touch/input.h"
#include "engine/world/world.h"

namespace Trial {
namespace {

constexpr int pixels = 1024;

// The object's name is the file's name, so a renamed object no longer finds its kept picture.
std::string FileOf(const MeshPainter& painter) {
  return Folders::Persistent() + "/" + painter.target->GetObject().name + ".png";
}

}  // namespace

LUMO_CLASS(Reel);
LUMO_CLASS(PaintedCloth);

void PaintedCloth::OnStart() {
  for (auto& part : parts)
    for (auto* renderer : GetObject().GetAllInChildren<MeshRenderer>()) {
      if (renderer->GetObject().name != part.object) continue;
      auto& painter = GetObject().Add<MeshPainter>();
      painter.target = renderer;
      painter.eye = eye;
      painter.material = part.material;
      painter.property = part.property;
      painter.textureSize = pixels;
      painter.InitCanvases();
      painters.emplace_back(painter);
      const auto kept = Files::Read(FileOf(painter));
      if (!kept || painter.Canvases().empty()) continue;
      if (auto picture = PictureFile::Read(*kept, FileOf(painter))) {
        // The kept picture becomes the base under new strokes and is not in the history, so Undo
        // can't take it away, but Wash can.
        painter.Canvases()[0]->SetBaseTexture(picture);
        hasChanged = true;
      }
    }
  ShowButtons();
}

// Besides returning the hit, it sets painter to the mesh that was hit. OnPointerDown and Lay
// depend on this and must call it before they use painter. When nothing is hit, painter stays as
// it was.
std::optional<CanvasPoint> PaintedCloth::HitAt(const glm::vec2& screen) {
  std::optional<CanvasPoint> nearest;
  for (auto& one : painters) {
    const auto hit = one->HitMesh(screen);
    if (!hit || (nearest && eye->DepthOf(nearest->point) < eye->DepthOf(hit->point))) continue;
    nearest = hit;
    painter = one;
  }
  return nearest;
}

void PaintedCloth::OnPointerDown(PointerEvent& event) {
  auto* reel = reels->FirstOn();
  const auto hit = HitAt(event.position);
  if (!reel || !hit || Input::Touches().size() > 1) return;
  stroke.emplace(*painter, reel->Get<Reel>()->colour, brushWidth);
  stroke->Start(event.position);
  finger = event.id;
  last = hit;
  if (auto* sound = Get<SoundSource>()) sound->Play();
  // Noted as soon as the stroke starts, so undo is offered while the finger is still down.
  Note(stroke->Lines()[0]);
}

void PaintedCloth::OnUpdate() {
  const auto* touch = stroke ? Input::Find(finger) : nullptr;
  // Two fingers look at her, they don't paint.
  if (!touch || Input::Touches().size() > 1) return;
  stroke->Move(touch->position);
  // Off the mesh, last keeps the previous hit, so Touched still has a place to read.
  if (auto hit = painter->HitMesh(touch->position)) last = hit;
}

void PaintedCloth::OnPointerUp(PointerEvent&) {
  stroke.reset();
  if (auto* sound = Get<SoundSource>()) sound->Stop();
}

bool PaintedCloth::Lay(const std::shared_ptr<DrawingPicture>& picture, const glm::vec2& screen, float high) {
  // Taken out of the canvas where it lay before, which may belong to another mesh; otherwise a
  // drag would leave copies behind. This comes before the new hit test, so a miss leaves the
  // picture nowhere.
  if (last) last->canvas->RemoveItem(*picture);
  const auto hit = HitAt(screen);
  if (!hit) return false;
  const auto fit = painter->FitAt(*hit, 0.04f);
  picture->uv = hit->uv;
  picture->angle = picture->tiles > 1 ? 0 : fit.angle;
  // A picture 200 high that should be seen 100 pixels high gets half of fit.pixel.
  picture->scale = fit.pixel * high / picture->sprite->size.y;
  hit->canvas->PutInItem(picture);
  last = hit;
  return true;
}

void PaintedCloth::Note(const std::shared_ptr<CanvasItem>& item) {
  history.Add(item);
  hasChanged = true;
  ShowButtons();
}

void PaintedCloth::Undo() {
  history.Undo();
  ShowButtons();
}

void PaintedCloth::Redo() {
  history.Redo();
  ShowButtons();
}

void PaintedCloth::Wash() {
  stroke.reset();
  for (auto& one : painters) {
    one->CleanCanvasContents();
    for (auto& canvas : one->Canvases()) canvas->SetBaseTexture(nullptr);
    Files::Delete(FileOf(*one));
  }
  history.Clean();
  // Cleared so that Keep doesn't write the deleted files again when the program quits.
  hasChanged = false;
  ShowButtons();
}

void PaintedCloth::ShowButtons() {
  washButton->SetActive(hasChanged);
  undoButton->SetActive(history.CanUndo());
  redoButton->SetActive(history.CanRedo());
}

std::string PaintedCloth::Touched() const {
  if (!last) return "";
  const auto picture = last->canvas->GenerateTexture();
  // The uv runs over the whole picture: 0.5 in a width of 1024 is column 512. A colour of (1, 0.2,
  // 0) then reads "#FF3300".
  const glm::ivec2 pixel = last->uv * glm::vec2(picture->Width(), picture->Height());
  const glm::ivec3 c = glm::round(glm::vec3(picture->Pixel(pixel.x, pixel.y)) * 255.0f);
  return fmt::format("#{:02X}{:02X}{:02X}", c.r, c.g, c.b);
}

void PaintedCloth::OnPause(bool paused) {
  if (paused) Keep();
}

void PaintedCloth::Keep() {
  if (!hasChanged) return;
  for (auto& one : painters)
    if (!one->Canvases().empty())
      Files::Write(FileOf(*one), PictureFile::WritePng(*one->Canvases()[0]->GenerateTexture()));
}

}  // namespace Trial
