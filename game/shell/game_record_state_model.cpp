/*
 * Reads the bag from the saved text on first use, and again after a sync has dropped it. A change
 * writes the whole bag back into that text before saving.
 */
#include "game/shell/game_record_state_model.h"

namespace Game {

RezeZedi::RecordBag& GameRecordStateModel::Bag() const {
  if (!bag) bag.emplace(data->SaveStr);
  return *bag;
}

void GameRecordStateModel::SetData(const std::string& key, int value) {
  Bag().Set(key, value);
  data->SaveStr = Bag().ToText();
  Save();
}

}  // namespace Game
