/*
 * Checks that changing an observable array tells nobody by itself, and that InvokeHandlers calls
 * each subscribed handler once until it is unsubscribed.
 */
#include "framework/config/observable_data.h"

#include <gtest/gtest.h>

#include "engine/world/thing.h"

namespace Quarvel::Data {

struct Watcher : Engine::Thing {
  void OnChange(const DataElement& sender, CollectionAction, const std::vector<DataElement>&,
                const std::vector<DataElement>& newItems) {
    // Packs two facts into one number: one element in the sender and one new item give 1 * 10 + 1
    // = 11, and a handler called twice would give 22.
    heard += sender.Count() * 10 + static_cast<int>(newItems.size());
  }
  int heard = 0;
};

TEST(ObservableData, TellsEachHandlerOnceAndOnlyWhenAsked) {
  const auto watcher = std::make_shared<Watcher>();
  ObservableDataArray array;
  array.Subscribe(watcher.get(), &Watcher::OnChange);
  array.Subscribe(watcher.get(), &Watcher::OnChange);
  array.Add(1);
  EXPECT_EQ(watcher->heard, 0);
  array.InvokeHandlers(CollectionAction::Add, {1}, {});
  EXPECT_EQ(watcher->heard, 11);
  array.UnSubscribe(watcher.get());
  array.InvokeHandlers(CollectionAction::Reset, {}, {});
  EXPECT_EQ(watcher->heard, 11);
}

}  // namespace Quarvel::Data
