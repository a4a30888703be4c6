#pragma once

#include <glm/glm.hpp>

#include <memory>
#include <vector>

#include "engine/base/fingerprint.h"
#include "engine/text/typesetter.h"
#include "engine/ui/rect.h"

namespace Engine {

/// Places the active children of its object. It works when something has changed that it goes by, and leaves alone
/// whoever moves a child in between.
class Layout : public Component {
 public:
  void OnEnable() override;
  void OnDisable() override;

  /// Left, top, right, bottom.
  glm::vec4 padding{0};
  /// Where the children stand when there is room left.
  TextAlignment alignment = TextAlignment::UpperLeft;

  /// What all its children need, padding included.
  virtual glm::vec2 PreferredSize() const = 0;
  /// Brings all layouts up to date now; the canvas does so before it draws.
  static void SettleAll();

 protected:
  friend class ContentFitter;

  /// Adds what the result depends on, besides the children and the rectangle's size.
  virtual void Describe(Fingerprint& print) const = 0;
  virtual void Place() = 0;

  /// The active ones.
  template <class F>
  void EachChild(F&& visit) const {
    for (auto& child : GetObject().Children())
      if (auto* rect = Rect::Of(*child); rect && child->IsActive() && !child->IsGone()) visit(*rect);
  }
  int ChildCount() const;
  /// Upper left corner of children that need so much room, counted from the rectangle's, down is positive.
  glm::vec2 Corner(const glm::vec2& needed) const;
  static void PlaceChild(Rect& child, const glm::vec2& corner);

 private:
  bool Settle();

  uint64_t settledPrint = 0;
  /// Kept in memory, so that no new child can take an old one's address and pass for it.
  std::vector<std::weak_ptr<const Thing>> placed;

  BOOST_DESCRIBE_CLASS(Layout, (Component), (padding, alignment), (), ())
};

/// Children side by side, or one below the other.
class LineLayout : public Layout {
 public:
  float spacing = 0;
  /// Gives children the size that their picture or text prefers, instead of keeping theirs.
  bool sizesChildren = false;

  glm::vec2 PreferredSize() const override;

 protected:
  /// 0 goes to the right, 1 down.
  virtual int Axis() const = 0;
  void Describe(Fingerprint& print) const override;
  void Place() override;

  BOOST_DESCRIBE_CLASS(LineLayout, (Layout), (spacing, sizesChildren), (), ())
};

class Row : public LineLayout {
 protected:
  int Axis() const override { return 0; }
  BOOST_DESCRIBE_CLASS(Row, (LineLayout), (), (), ())
};

class Column : public LineLayout {
 protected:
  int Axis() const override { return 1; }
  BOOST_DESCRIBE_CLASS(Column, (LineLayout), (), (), ())
};

/// `Flexible` takes as many columns as there is room for.
enum class GridConstraint { Flexible, Columns, Rows };

/// Children in cells of one size, row after row; with `fillsColumns`, column after column.
class Grid : public Layout {
 public:
  glm::vec2 cell{100}, spacing{0};
  GridConstraint constraint = GridConstraint::Flexible;
  int count = 2;
  bool fillsColumns = false;

  glm::vec2 PreferredSize() const override;

 protected:
  void Describe(Fingerprint& print) const override;
  void Place() override;

 private:
  glm::ivec2 Cells(int children) const;
  glm::vec2 Needed(const glm::ivec2& cells) const;

  BOOST_DESCRIBE_CLASS(Grid, (Layout), (cell, spacing, constraint, count, fillsColumns), (), ())
};

BOOST_DESCRIBE_ENUM(GridConstraint, Flexible, Columns, Rows)

/// Makes its object as large as its layout, or else its text or picture, wants to be.
class ContentFitter : public Component {
 public:
  void OnEnable() override;
  void OnDisable() override;

  bool width = false, height = true;

 private:
  friend class Layout;
  bool Settle();

  BOOST_DESCRIBE_CLASS(ContentFitter, (Component), (width, height), (), ())
};

}  // namespace Engine
