// How the pieces of a surface lie once the seams between them are closed.
#include <algorithm>
#include <cmath>
#include <map>
#include <optional>
#include <queue>
#include <tuple>

#include "engine/paint/plane.h"
#include "engine/paint/surface.h"

namespace Engine {

namespace {

using Stitch = Surface::Laid::Stitch;

/// By so much may the way over the cloth be longer than straight on.
constexpr float longestDetour = 0.02f;

/// From where ways begin to a place of the piece, over one of its stitches.
float WayOver(const Stitch& stitch, const glm::vec2& start, const glm::vec2& uv) {
  const glm::vec2 side = stitch.to - stitch.from, laidSide = stitch.laidTo - stitch.laidFrom;
  const glm::vec2 here = uv - stitch.from, there = start - stitch.laidFrom;
  // With both sides laid flat the way is straight, and crosses the seam here.
  const float near = std::abs(Cross(side, here)), far = std::abs(Cross(laidSide, there));
  const float share = (ShareOf(side, here) * far + ShareOf(laidSide, there) * near) / std::max(near + far, 1e-12f);
  // Some stitches are missing: each counts a little beyond its ends.
  const float at = glm::clamp(share, -1.0f, 2.0f);
  return glm::distance(there, laidSide * at) + glm::distance(here, side * at);
}

/// Turns and moves a piece so that the ends of its stitches come as near to where they belong as they can: first of all
/// those on the way to the place that is asked for, which is what bends it.
glm::vec2 Bent(const std::vector<Stitch>& stitches, const glm::vec2& start, const glm::vec2& uv) {
  // Next to one end all others count for next to nothing.
  double all = 0;
  glm::dvec2 middle(0), laidMiddle(0), pull(0);
  const auto add = [&](const glm::vec2& own, const glm::vec2& there) {
    double weight = 1 / (glm::distance(start, there) + glm::length(own) + 0.02f);
    for (int i = 0; i < 4; ++i) weight *= weight;
    all += weight;
    middle += glm::dvec2(own) * weight;
    laidMiddle += glm::dvec2(there) * weight;
    pull += Times(glm::dvec2(there), {own.x, -own.y}) * weight;
  };
  for (auto& one : stitches) {
    add(one.from - uv, one.laidFrom);
    add(one.to - uv, one.laidTo);
  }
  middle /= all;
  laidMiddle /= all;
  const glm::dvec2 turn = glm::normalize(pull / all - Times(laidMiddle, {middle.x, -middle.y}));
  return laidMiddle - Times(turn, middle);
}

}  // namespace

glm::vec2 Surface::Laid::operator()(const glm::vec2& uv) const {
  return IsBelowPoint() ? uv - root : Bent(stitches, start, uv);
}

float Surface::Laid::WayTo(const glm::vec2& uv) const {
  if (IsBelowPoint()) return glm::distance((*this)(uv), start);
  float way = 9;
  for (auto& one : stitches) way = std::min(way, WayOver(one, start, uv));
  return way;
}

Surface::Spot Surface::SpotOf(const Laid& one, const SurfacePoint& point) const {
  // Pieces are not quite as large in the picture as on the body, and seams gape.
  constexpr float stretch = 1.1f, gap = 0.025f;
  const glm::vec2 place = one(point.uv);
  const float way = one.WayTo(point.uv), straight = glm::distance(place, one.start);
  const float apart =
      glm::distance(point.place, one.corner.place) * scale - glm::distance(place, one.corner.uv) * stretch - gap;
  return {place, way, std::min(way - straight - longestDetour, apart)};
}

/// Lays the piece below a point, and from seam to seam what goes on around it.
class Surface::Tailor {
 public:
  Tailor(const Surface& surface, const glm::vec2& uv, int triangle, float reach);
  std::vector<Laid> LayAll();

 private:
  /// A seam to follow, the piece on this side of it, and where its middle lies. Until the next piece is laid.
  struct Lead {
    const Seam& seam;
    const Laid& known;
    glm::vec2 middle;
  };
  std::optional<Lead> TakeNearest();
  /// Cloth leads there only by a way round.
  bool IsDetour(const Lead& lead) const;
  /// The piece beyond the seam, when it lies there already in about the same way.
  Laid* FindBeyond(const Lead& lead);
  /// A piece that lies elsewhere already comes again only from the one below the point, or over its own seam.
  bool MayLieBeyond(const Lead& lead) const;

  Stitch StitchOf(const Lead& lead) const;
  static bool WouldTear(const Laid& piece, const Stitch& stitch);
  static void SewOn(Laid& piece, const Stitch& stitch);
  void LayBeyond(const Lead& lead);
  void Lay(Laid one);

  const Surface& surface;
  const float reach;
  std::vector<Laid> laid;
  /// Seams that lead on from what lies there already, the nearest first: how far it is, and from which of `laid`.
  using Next = std::tuple<float, size_t, const Seam*>;
  std::priority_queue<Next, std::vector<Next>, std::greater<>> next;
};

Surface::Tailor::Tailor(const Surface& surface, const glm::vec2& uv, int triangle, float reach)
    : surface(surface), reach(reach) {
  auto corner = surface.vertices[surface.triangles[triangle].corners[0]];
  corner.uv -= uv;
  Lay({.piece = surface.triangles[triangle].piece,
       .start = surface.NearestIn(triangle, uv) - uv,
       .corner = corner,
       .root = uv,
       .reach = reach});
}

std::vector<Surface::Laid> Surface::Tailor::LayAll() {
  while (const auto lead = TakeNearest()) {
    if (glm::length(lead->middle) >= reach || IsDetour(*lead)) continue;
    if (auto* piece = FindBeyond(*lead)) SewOn(*piece, StitchOf(*lead));
    else if (MayLieBeyond(*lead)) LayBeyond(*lead);
  }
  return std::move(laid);
}

std::optional<Surface::Tailor::Lead> Surface::Tailor::TakeNearest() {
  if (next.empty()) return {};
  const auto [way, from, seam] = next.top();
  next.pop();
  return Lead{*seam, laid[from], laid[from](seam->Middle())};
}

bool Surface::Tailor::IsDetour(const Lead& lead) const {
  return lead.known.WayTo(lead.seam.Middle()) > glm::distance(lead.middle, lead.known.start) + longestDetour;
}

Surface::Laid* Surface::Tailor::FindBeyond(const Lead& lead) {
  constexpr float sameWay = 0.1f;
  const auto found = std::ranges::find_if(laid, [&](auto& one) {
    return one.piece == lead.seam.other && glm::distance(one(lead.seam.OtherMiddle()), lead.middle) < sameWay;
  });
  return found == laid.end() ? nullptr : &*found;
}

bool Surface::Tailor::MayLieBeyond(const Lead& lead) const {
  constexpr int mostCopies = 4;
  const auto copies = std::ranges::count(laid, lead.seam.other, &Laid::piece);
  // Between the legs more cloth meets than lies flat: whoever goes around there comes back in a wrong place.
  const bool isAround = !lead.known.IsBelowPoint() && lead.seam.other != lead.seam.piece;
  return copies == 0 || (copies < mostCopies && !isAround);
}

Stitch Surface::Tailor::StitchOf(const Lead& lead) const {
  const auto& [seam, known, middle] = lead;
  return {seam.otherFrom, seam.otherTo, known(seam.from), known(seam.to)};
}

bool Surface::Tailor::WouldTear(const Laid& piece, const Stitch& stitch) {
  // Under an arm some are turned far from how the piece lies.
  constexpr float leastCosine = 0.5f;
  const glm::vec2 lies = piece(stitch.to) - piece(stitch.from), sewn = stitch.laidTo - stitch.laidFrom;
  return glm::dot(lies, sewn) < glm::length(lies) * glm::length(sewn) * leastCosine;
}

void Surface::Tailor::SewOn(Laid& piece, const Stitch& stitch) {
  if (!piece.IsBelowPoint() && !WouldTear(piece, stitch)) piece.stitches.push_back(stitch);
}

void Surface::Tailor::LayBeyond(const Lead& lead) {
  Lay({.piece = lead.seam.other,
       .stitches = {StitchOf(lead)},
       .start = laid[0].start,
       .corner = laid[0].corner,
       .root = lead.seam.OtherMiddle(),
       .reach = reach + glm::length(lead.middle) + longestDetour});
}

void Surface::Tailor::Lay(Laid one) {
  for (auto& seam : surface.seams)
    if (seam.piece == one.piece && !seam.isFolded) next.emplace(one.WayTo(seam.Middle()), laid.size(), &seam);
  laid.push_back(std::move(one));
}

std::vector<Surface::Laid> Surface::LayAround(const glm::vec2& uv, int triangle, float reach) const {
  return triangle < 0 ? std::vector<Laid>() : Tailor(*this, uv, triangle, reach).LayAll();
}

glm::vec2 Surface::Upright::operator()(const glm::vec2& uv) const { return Times(turn, uv) + move; }

std::vector<Surface::Upright> Surface::LayUpright(const glm::vec2& uv, int triangle, const glm::vec2& meeting) const {
  std::vector<Upright> laid;
  if (triangle < 0) return laid;
  const auto lay = [&](int piece, const glm::vec2& from, const glm::vec2& to) {
    const glm::vec2 up = UpOf(piece), turn = glm::vec2(up.y, up.x) / glm::dot(up, up);
    laid.push_back({piece, turn, to - Times(turn, from)});
  };
  lay(triangles[triangle].piece, uv, {0, 0});
  for (size_t i = 0; i < laid.size(); ++i) {
    const Upright known = laid[i];
    // The seam that is nearest to the point is where the prints meet.
    std::map<int, std::pair<float, Seam>> nearest;
    for (auto& seam : seams) {
      if (seam.piece != known.piece) continue;
      const float distance = glm::distance(known(seam.Middle()), laid[0](meeting));
      const auto [found, isNew] = nearest.try_emplace(seam.other, distance, seam);
      if (!isNew && distance < found->second.first) found->second = {distance, seam};
    }
    for (auto& [piece, link] : nearest)
      if (std::none_of(laid.begin(), laid.end(), [&](auto& one) { return one.piece == piece; }))
        lay(piece, link.second.OtherMiddle(), known(link.second.Middle()));
  }
  return laid;
}

}  // namespace Engine
