/*
 * Collects log lines into pages and shows one of them, filtered by the typed words. Lines are
 * taken from the logger on each update, but the text is built again only when _refreshText is set
 * and the panel is visible. Pages are counted back from the newest, so 0 stays with the log as it
 * grows.
 */
#include "framework/debug/debug_loading_view.h"

#include <boost/algorithm/string/predicate.hpp>

#include "engine/world/world.h"

LUMO_CLASS(DebugLoadingView);

namespace {

constexpr const char *yellow = "FFEB04", *red = "FF0000";

std::string Coloured(const std::string& line, const char* colour) {
  return fmt::format("<color=#{}>{}</color>", colour, line);
}

}  // namespace

void DebugLoadingView::OnCreate() {
  filter->changed.AddListener(this, &DebugLoadingView::UpdateFilter);
  ColorFilter->changed.AddListener(this, [this](bool) { _refreshText = true; });
  ResetDebug();
}

void DebugLoadingView::ResetDebug() {
  _firstLogDate = GetWorld().clock.RealNowSeconds();
  // One empty page is always there, because Append and ShownPage() use the list without checking
  // it.
  _debugDataList.assign(1, {});
  TurnTo(0);
}

void DebugLoadingView::LoadInitScene() {
  startsAnew = true;
  GetWorld().Quit();
}

void DebugLoadingView::OnUpdate() {
  // Taken even while the panel is hidden, since the logger itself holds only a limited number of
  // lines.
  for (const auto& line : logger.Take()) Append(line);
  if (!_refreshText || !debugPanel->IsActiveInScene()) return;
  _refreshText = false;
  text->Show(VisibleText());
}

void DebugLoadingView::Append(const Quarvel::DebugPanelLogger::Line& line) {
  using Engine::LogLevel;
  if (line.text.empty()) return;
  if (static_cast<int>(_debugDataList.back().size()) > maxLines) {
    _debugDataList.emplace_back();
    // A ninth page pushes out the oldest. Whoever was 5 back, at 3/8, is then 6 back: the same
    // page, now labelled 2/8.
    if (_debugDataList.size() > MAX_PAGES) _debugDataList.pop_front();
    // Whoever reads an older page goes on reading it.
    ShowPage(pagesBack ? std::min(pagesBack + 1, _debugDataList.size() - 1) : 0);
  }
  const std::string words = line.level == LogLevel::Info      ? line.text
                            : line.level == LogLevel::Warning ? Coloured(line.text, yellow)
                                                              : Coloured(line.text, red);
  const double seconds = GetWorld().clock.RealNowSeconds() - _firstLogDate;
  _debugDataList.back().push_back(fmt::format("{:.2f}:{}", seconds, words));
  _refreshText = true;
}

void DebugLoadingView::ShowPage(size_t back) {
  const size_t pages = _debugDataList.size();
  pagesBack = back;
  _refreshText = true;
  currentPageText->words = fmt::format("{}/{}", pages - back, pages);
  for (auto& shown : {pageLeft, pageRight, Ref<Engine::Object>(currentPageText->GetObject())})
    shown->SetActive(pages > 1);
}

void DebugLoadingView::TurnTo(size_t back) {
  // Goes first, because UpdateFilter copies the page that pagesBack points to. A page begun by
  // Append calls ShowPage alone and so leaves the filter's copy as it is.
  ShowPage(back);
  UpdateFilter(filter->Words());
}

void DebugLoadingView::PageLeft() {
  if (pagesBack + 1 < _debugDataList.size()) TurnTo(pagesBack + 1);
}

void DebugLoadingView::PageRight() {
  // pagesBack is unsigned, so without this check 0 - 1 would wrap to a huge number.
  if (pagesBack > 0) TurnTo(pagesBack - 1);
}

void DebugLoadingView::UpdateFilter(const std::string& words) {
  _filteredArr = words.empty() ? std::nullopt : std::optional(ShownPage());
  _refreshText = true;
}

std::string DebugLoadingView::VisibleText() const {
  const bool colours = _filteredArr && ColorFilter->IsOn();
  std::string shown;
  for (const auto& line : _filteredArr ? *_filteredArr : ShownPage()) {
    // Case is ignored, and the time in front of the line is searched too. Empty words are found in
    // every line, so without a filter the whole page is shown.
    const bool matches = boost::icontains(line, filter->Words());
    if (matches || colours) shown += (matches && colours ? Coloured(line, yellow) : line) + "\n";
  }
  return shown;
}
