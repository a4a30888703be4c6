/*
 * Shows the build's commit and time in a label that a sequence of taps switches on and off. Each
 * press becomes a region of the screen, and the regions are matched against the sequence until it
 * is complete. The text is read from the content file when it is first needed, and stays in the
 * label from then on.
 */
#include "shell/build_info/lumo_vcs_info_displayer.h"

#include <algorithm>
#include <cmath>
#include <span>

#include "engine/base/dates.h"
#include "engine/base/log.h"
#include "engine/classes/json.h"
#include "engine/draw/screen.h"
#include "engine/files/content_files.h"
#include "engine/touch/input.h"
#include "engine/world/world.h"

namespace RezeZedi::VCSInfo {

LUMO_CLASS(LumoVCSInfoDisplayer);

using Engine::DateTime;
using Engine::Log;

namespace {

constexpr const char *fileName = "lumo_vcsinfo.json", *timeFormat = "dd-MM-yyyy HH:mm";

/// 1 for the low edge, 2 for the middle, 4 for the high one, 0 between them.
int BandOf(float place, float edge) {
  // With an edge of 0.15, 0.1 gives 1, 0.45 gives 2, 0.9 gives 4 and 0.3 gives 0.
  if (place <= edge) return 1;
  if (place >= 1 - edge) return 4;
  return std::abs(place - 0.5f) <= edge / 2 ? 2 : 0;
}

}  // namespace

void LumoVCSInfoDisplayer::OnStart() {
  label->GetObject().SetActive(false);
  if (_showOnStart) DisplayVCSInfo(true);
}

void LumoVCSInfoDisplayer::OnUpdate() {
  if (Engine::Input::WentDown()) OnTap(AnchorAt(Engine::Input::PointerPosition()));
}

// Upper left is 1 + 16 * 1 = 17, lower right 4 + 16 * 4 = 68. Between the bands one part can be 0,
// which gives a value such as 1 or 16: no named region, yet not None.
LumoVCSInfoDisplayer::LumoVCSAnchor LumoVCSInfoDisplayer::AnchorAt(const glm::vec2& pixel) const {
  const glm::vec2 place = pixel / glm::vec2(Engine::Screen::Size());
  // Rows count from the top.
  return LumoVCSAnchor(BandOf(place.x, _detectBounds.x) + 16 * BandOf(1 - place.y, _detectBounds.y));
}

void LumoVCSInfoDisplayer::OnTap(LumoVCSAnchor anchor) {
  const double now = GetWorld().clock.GameSeconds();
  if (now - lastMatchTime > _detectTimeout || anchor == LumoVCSAnchor::None) matched.clear();
  if (anchor == LumoVCSAnchor::None) return;
  // A full match is cleared below, so between taps matched is shorter than the sequence and the
  // index is in range, provided the sequence isn't empty.
  if (anchor == _detectSequence[matched.size()]) lastMatchTime = now;
  // After LowerRight and UpperLeft, another LowerRight breaks the default sequence: the two older
  // taps are dropped, and the new one stays as its first.
  matched.push_back(anchor);
  // A wrong tap may still belong to a new beginning.
  while (!std::ranges::equal(matched, std::span(_detectSequence).first(matched.size()))) matched.erase(matched.begin());
  if (matched.size() < _detectSequence.size()) return;
  matched.clear();
  DisplayVCSInfo(!label->GetObject().IsActive());
}

void LumoVCSInfoDisplayer::DisplayVCSInfo(bool show) {
  // A failed load leaves the words empty, so the label stays hidden and the next show tries again.
  if (show && label->words.empty()) label->words = Load();
  label->GetObject().SetActive(show && !label->words.empty());
}

std::string LumoVCSInfoDisplayer::Load() {
  LumoVCSInfo info;
  const auto text = Engine::ContentFiles::Read(fileName);
  if (!text) Log::Warning("LumoVCSInfoDisplayer->LoadVCSInfoAsync: load vcs info FAILED! [{}]", fileName);
  if (!text || !Engine::FromJson(*text, info) || info.CommitId.empty()) return "";
  const auto time = DateTime::Parse(info.LoadTime, timeFormat);
  if (!time) Log::Error("LumoVCSInfoDisplayer->InitDisplayContent: load time parse failed [{}]", info.LoadTime);
  // A time that can't be parsed is left blank, and the commit is shown all the same.
  return fmt::format("{} [{}]", time ? time->ToLocal().ToText(timeFormat) : "", info.CommitId);
}

}  // namespace RezeZedi::VCSInfo
