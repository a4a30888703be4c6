/*
 * Turns a touch into a line, a stamp or a new background colour. DrawStart begins the thing and
 * adds its one step to the history; DrawMove then changes the same thing without adding another.
 * The drawer goes when the touch ends, so whatever the history or a running tween needs later is
 * shared or copied, not read from the drawer.
 */
#include "game/workshop/board/drawing_drawer.h"

#include <algorithm>

#include "engine/base/random.h"
#include "engine/tween/tweens.h"
#include "game/data/game_audio_data.h"
#include "shell/audio/lumo_audio.h"
#include "shell/resources/resource_manager.h"

namespace DrawingBoard {

using Engine::DrawingHistory;
using Engine::DrawingLine;
using RezeZedi::LumoAudio;

namespace {

/// Seconds between two drips of a line.
constexpr double dripPause = 0.15;
}  // namespace

DrawingLineDrawer::DrawingLineDrawer(Engine::SheetPainter& sheet, const glm::vec4& colour, float width, bool isWet)
    : DrawingDrawer(sheet), stroke(sheet, colour, width), isWet(isWet) {}

// The brush sound runs from DrawStart to here, so whoever ends a touch only has to drop the
// drawer.
DrawingLineDrawer::~DrawingLineDrawer() { LumoAudio::StopSound(Game::GameAudioData::DIY_Paint_Brush); }

void DrawingLineDrawer::DrawStart(const glm::vec2& screen, DrawingHistory& history) {
  stroke.Start(screen);
  previousTime = Engine::Clock::Current().GameSeconds();
  LumoAudio::PlaySound(Game::GameAudioData::DIY_Paint_Brush, true);
  // The history step and Drip share this list. Drips added after the step was made are therefore
  // hidden and shown along with their line.
  lines = std::make_shared<std::vector<std::shared_ptr<DrawingLine>>>(stroke.Lines());
  const auto show = [lines = lines](bool value) {
    for (auto& line : *lines) line->isShown = value;
  };
  history.Add({[show] { show(false); }, [show] { show(true); }});
}

void DrawingLineDrawer::DrawMove(const glm::vec2& screen) {
  stroke.Move(screen);
  const double now = Engine::Clock::Current().GameSeconds();
  // This is checked only on a move, so a resting finger doesn't drip.
  if (!isWet || now - previousTime < dripPause) return;
  previousTime = now;
  Drip();
}

void DrawingLineDrawer::Drip() {
  auto& chance = Engine::Random::Shared();
  const float length = chance.Real(0.03f, 0.2f);
  // For a stroke of 0.1 the drip starts 0.02 to 0.07 wide and ends at 0.01 to 0.04.
  const float width = stroke.Width() * chance.Real(0.2f, 0.7f), end = stroke.Width() * chance.Real(0.1f, 0.4f);
  auto drip = std::make_shared<DrawingLine>(stroke.Colour(), width);
  Canvas().PutInItem(drip);
  lines->push_back(drip);
  auto from = stroke.Points().back();
  // The point is a copy from the middle of a stroke; marked as a beginning, it starts a line of
  // its own.
  from.begins = true;
  // Fast at first; then it dries.
  Tweens::Value(sheet, 0, 1, chance.Real(0.5f, 3), [=](float part) {
    // Only copies and the shared drip are used here, nothing of the drawer, so a drip runs on
    // after the finger is lifted.
    auto to = from;
    to.begins = false;
    to.place.y -= length * part;
    drip->SetWidth(std::lerp(width, end, part));
    drip->SetPoints({from, to});
  }).Ease(Ease::OutExpo);
}

DrawingStampDrawer::DrawingStampDrawer(Engine::SheetPainter& sheet, const std::string& stamp, float size)
    : DrawingDrawer(sheet) {
  picture->sprite = RezeZedi::ResourceManagement::ResourceManager::Need<Engine::Sprite>(stamp);
  // The longer side gets the wanted size: a sprite of 200 by 100 at size 0.2 is scaled by 0.001.
  if (picture->sprite) picture->scale = size / std::max(picture->sprite->size.x, picture->sprite->size.y);
}

void DrawingStampDrawer::DrawStart(const glm::vec2& screen, DrawingHistory& history) {
  // The place is set first, so that the stamp enters the canvas where the finger is.
  DrawMove(screen);
  Canvas().PutInItem(picture);
  LumoAudio::PlaySound(Game::LumoAudioID::Button_Click_04);
  history.Add(picture);
}

void DrawingStampDrawer::DrawMove(const glm::vec2& screen) {
  // A uv of 1.25 becomes 0.25, back within the tile. When the finger misses the sheet, the stamp
  // stays where it was.
  if (const auto hit = sheet.HitMesh(screen)) picture->uv = glm::fract(hit->uv);
}

void DrawingAreaDrawer::DrawStart(const glm::vec2&, DrawingHistory& history) {
  auto& canvas = Canvas();
  const glm::vec4 before = std::exchange(canvas.colour, colour);
  LumoAudio::PlaySound(Game::LumoAudioID::Button_Click_04);
  // The colours are copied, but the canvas is held by reference and has to outlive the history.
  history.Add({[&canvas, before] { canvas.colour = before; }, [&canvas, after = colour] { canvas.colour = after; }});
}

}  // namespace DrawingBoard
