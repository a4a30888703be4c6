#pragma once

#include <deque>
#include <optional>

#include "engine/ui/controls/input_field.h"
#include "engine/ui/controls/toggle.h"
#include "framework/debug/debug_panel_logger.h"
#include "framework/debug/log_view.h"

/// What the game has logged since it started, page by page, with warnings and errors in colour.
class DebugLoadingView : public Engine::Component {
 public:
  static constexpr size_t MAX_PAGES = 8;

  void OnCreate() override;
  void OnUpdate() override;

  // What its buttons call.
  void PageLeft();
  void PageRight();
  void ResetDebug();
  /// Ends the game, which then starts from its first scene.
  void LoadInitScene();
  inline static bool startsAnew = false;

 private:
  using Page = std::vector<std::string>;

  void Append(const Quarvel::DebugPanelLogger::Line& line);
  /// Only the lines that hold these words, or all with those in colour.
  void UpdateFilter(const std::string& words);
  const Page& ShownPage() const { return _debugDataList[_debugDataList.size() - 1 - pagesBack]; }
  void ShowPage(size_t back);
  void TurnTo(size_t back);
  std::string VisibleText() const;

  Ref<Engine::Object> debugPanel, pageLeft, pageRight;
  Ref<Quarvel::LogView> text;
  Ref<Engine::Text> currentPageText;
  Ref<Engine::InputField> filter;
  Ref<Engine::Toggle> ColorFilter;
  int maxLines = 100;

  Quarvel::DebugPanelLogger logger;
  /// The newest is the last.
  std::deque<Page> _debugDataList;
  /// From the newest one to the one that is shown.
  size_t pagesBack = 0;
  /// Stays as it was when the filter was set, so that nothing runs away from the reader.
  std::optional<Page> _filteredArr;
  bool _refreshText = false;
  double _firstLogDate = 0;

  BOOST_DESCRIBE_CLASS(DebugLoadingView, (Engine::Component), (PageLeft, PageRight, ResetDebug, LoadInitScene), (),
                       (debugPanel, pageLeft, pageRight, text, currentPageText, filter, ColorFilter, maxLines))
};
