#pragma once

#include <initializer_list>
#include <map>

#include "game/roles/look/lumo_makeup_data.h"

namespace Game {

/// All make-up of the bar: ten of each kind, and how each gets onto the face.
class GameMakeupFaceData : public RezeZedi::ILumoMakeupData {
 public:
  GameMakeupFaceData();

  const std::vector<RezeZedi::LumoMakeupCategoryData>& GetCategoryList() override { return m_CategoryList; }
  const RezeZedi::LumoMakeupCategoryData* GetCategoryData(RezeZedi::LumoMakeupCategory category) override;
  const std::vector<RezeZedi::LumoMakeupItemData>* GetItemList(RezeZedi::LumoMakeupCategory category) override;
  std::string GetMaterialProperty(RezeZedi::LumoMakeupPaintLayer layer) override;

 protected:
  struct Row;
  explicit GameMakeupFaceData(std::initializer_list<Row> rows);

 private:
  std::vector<RezeZedi::LumoMakeupCategoryData> m_CategoryList;
  std::map<RezeZedi::LumoMakeupCategory, std::vector<RezeZedi::LumoMakeupItemData>> m_ItemDatas;
};

/// The same for a bar that sees to the eyes only, brows and their colour too.
class GameMakeupEyesData : public GameMakeupFaceData {
 public:
  GameMakeupEyesData();
};

}  // namespace Game
