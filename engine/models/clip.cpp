/*
 * Builds clips from JSON or takes them out of a model, and registers the loader and the content
 * check while statics are initialised. In a JSON clip each row goes through `TrackOf`, which
 * checks its keys and files its times under the clip's shared clocks with `ClockOf`. A row with
 * unusable keys is logged and left out, while the rest of the clip still loads.
 */
#include "engine/models/clip.h"

#include <algorithm>
#include <optional>

#include "engine/base/log.h"
#include "engine/classes/enum_names.h"
#include "engine/classes/json.h"
#include "engine/content/content_check.h"
#include "engine/content/resources.h"
#include "engine/files/content_files.h"
#include "engine/models/model.h"

namespace Engine {

namespace {

/// A track as content writes it: {"object": "Panel", "set": "scale", "keys": [[0, 0.5], [0.3, 1]], "ease": "OutBack"}.
struct TrackRow {
  std::string object, set;
  /// Time first, then the value: one number, or as many as it has.
  std::vector<std::vector<float>> keys;
  std::string ease;
  bool steps = false;

  BOOST_DESCRIBE_CLASS(TrackRow, (), (object, set, keys, ease, steps), (), ())
};

struct ClipFile {
  float length = 0;
  bool loops = false;
  std::vector<TrackRow> tracks;
  std::vector<ClipEvent> events;

  BOOST_DESCRIBE_CLASS(ClipFile, (), (length, loops, tracks, events), (), ())
};

/// Whether some class has that "Component.field".
bool IsField(std::string_view name) {
  // Without a dot this is the full length, and the last line then answers false. "Panel.color"
  // splits at 5 into class "Panel" and field "color".
  const auto dot = std::min(name.rfind('.'), name.size());
  const auto* type = ClassInfo::Find(name.substr(0, dot));
  return type && dot < name.size() && type->FindField(name.substr(dot + 1));
}

std::optional<ClipTrack> TrackOf(const TrackRow& row, Clip& clip, const std::string& path) {
  ClipTrack track;
  track.object = row.object;
  track.steps = row.steps;
  using What = ClipTrack::What;
  static constexpr std::pair<std::string_view, What> own[] = {
      {"position", What::Position}, {"angles", What::Angles}, {"scale", What::Scale}, {"active", What::Active}};
  // Anything but the four names below counts as a field.
  track.what = What::Field;
  for (auto& [name, what] : own)
    if (row.set == name) track.what = what;
  if (track.what == What::Field) track.names = {row.set};
  // Only logged: the track is kept even when no class has the field.
  if (track.what == What::Field && !IsField(row.set)) Log::Error("clip {}: nothing has \"{}\" to set", path, row.set);
  if (const auto ease = EnumFrom<Ease>(row.ease)) track.ease = *ease;
  else if (!row.ease.empty()) Log::Error("clip {}: there is no ease \"{}\"", path, row.ease);

  std::vector<float> times;
  for (auto& key : row.keys) {
    // A key needs a time and at least one value, and as many numbers as the first key.
    if (key.size() < 2 || key.size() != row.keys.front().size()) return std::nullopt;
    // Times must rise strictly; two keys at the same time are refused too.
    if (!times.empty() && key.front() <= times.back()) return std::nullopt;
    times.push_back(key.front());
    // Values lie flat, without their times: [[0, 0.5], [0.3, 1]] gives times 0 and 0.3, values 0.5
    // and 1, and width 1.
    track.values.insert(track.values.end(), key.begin() + 1, key.end());
  }
  if (times.empty()) return std::nullopt;
  track.width = static_cast<int>(row.keys.front().size()) - 1;
  // Comes after all checks, so that a refused row leaves neither a clock nor a longer clip behind.
  track.clock = clip.ClockOf(std::move(times));
  return track;
}

std::shared_ptr<Clip> FromModel(const std::string& file) {
  // Without an '@' this is the full length: the whole name is the model and its first clip is
  // taken.
  const auto at = std::min(file.find('@'), file.size());
  const auto model = Resources::Load<Model>(file.substr(0, at));
  if (!model || model->clips.empty()) return nullptr;
  return at < file.size() ? model->FindClip(file.substr(at + 1)) : model->clips.front();
}

std::shared_ptr<Clip> LoadClip(const std::string& path) {
  // Searched for anywhere, since "@name" may follow the ending.
  if (path.find(".glb") != std::string::npos) return FromModel(path);
  ClipFile file;
  if (auto read = FromJson(ContentFiles::Read(path).value_or(""), file); !read) {
    Log::Error("clip {} can't be read: {}", path, read.error);
    return nullptr;
  }
  auto clip = std::make_shared<Clip>();
  // Without a slash, `npos + 1` comes round to 0. For "animations/popup_open.json" it is 11, and
  // the name is "popup_open".
  const auto first = path.rfind('/') + 1;
  clip->name = path.substr(first, path.rfind('.') - first);
  clip->loops = file.loops;
  // A lower bound, set before the tracks, which may raise it. With 0.2 here, a last key at 0.3 and
  // an event at 0.5, the clip ends up 0.5 long.
  clip->length = file.length;
  clip->events = std::move(file.events);
  for (auto& row : file.tracks) {
    auto track = TrackOf(row, *clip, path);
    if (track) clip->tracks.push_back(std::move(*track));
    else Log::Error("clip {}: the keys of {} {} are not in order or not alike", path, row.object, row.set);
  }
  for (auto& event : clip->events) clip->length = std::max(clip->length, event.time);
  return clip;
}

const bool loads = Resources::AddLoader<Clip>("animations/", {".json", ".glb"}, LoadClip);
const bool checks = AddContentCheck("animations/", Resources::Load<Clip>);

}  // namespace

int Clip::ClockOf(std::vector<float> times) {
  // Gives each clock at least one time, so `back()` below has something to read.
  if (times.empty()) times.push_back(0);
  length = std::max(length, times.back());
  // Rows are shared only when all times are exactly equal.
  auto found = std::find(clocks.begin(), clocks.end(), times);
  if (found == clocks.end()) found = clocks.insert(clocks.end(), std::move(times));
  return static_cast<int>(found - clocks.begin());
}

}  // namespace Engine
