#pragma once

#include <cstdint>
#include <vector>

namespace RezeZedi {

/// Which level a number has reached. Numbers may rise or fall on the way, and levels may be counted up or down.
class LumoNumericalLevelConfigData {
 public:
  /// Where a level begins, and how wide it is.
  struct Level {
    int start = 0, interval = 0;
  };

  LumoNumericalLevelConfigData(int startValue, bool valueIsRising, int startLevel, int fullLevel)
      : StartValue(startValue), ValueIsRising(valueIsRising), StartLevel(startLevel), FullLevel(fullLevel) {}
  virtual ~LumoNumericalLevelConfigData() = default;

  Level GetLevelData(int level) const;
  int GetLevelByValue(int value) const;
  /// From 0 to 1 within the level, which is told too.
  float GetLevelProgress(int value, int& level) const;
  /// The last level is done.
  bool LevelIsFull(int value) const;
  /// The first level hasn't begun.
  bool LevelIsEmpty(int value) const;

  const int StartValue;
  const bool ValueIsRising;
  const int StartLevel, FullLevel;

 protected:
  // By how many levels lie between this one and the first.
  virtual Level GetLevelDataByIndex(int index) const = 0;
  virtual int64_t GetLevelIndexByValue(int value) const = 0;

  /// How far a number has come since the first level began; below 0 before that.
  int64_t Way(int value) const { return ValueIsRising ? int64_t{value} - StartValue : int64_t{StartValue} - value; }
  int ValueAfter(int way) const { return ValueIsRising ? StartValue + way : StartValue - way; }

 private:
  bool LevelIsAscending() const { return StartLevel < FullLevel; }
};

/// All levels are equally wide.
class LumoNumericalLevelFixedIntervalConfigData : public LumoNumericalLevelConfigData {
 public:
  LumoNumericalLevelFixedIntervalConfigData(int interval, int startValue, bool valueIsRising, int startLevel,
                                            int fullLevel)
      : LumoNumericalLevelConfigData(startValue, valueIsRising, startLevel, fullLevel), Interval(interval) {}

  const int Interval;

 protected:
  Level GetLevelDataByIndex(int index) const override;
  int64_t GetLevelIndexByValue(int value) const override;
};

/// Each level has its width; those beyond the table are like its last one.
class LumoNumericalLevelNonFixedIntervalConfigData : public LumoNumericalLevelConfigData {
 public:
  LumoNumericalLevelNonFixedIntervalConfigData(std::vector<int> intervals, int startValue, bool valueIsRising,
                                               int startLevel, int fullLevel)
      : LumoNumericalLevelConfigData(startValue, valueIsRising, startLevel, fullLevel),
        LevelIntervals(std::move(intervals)) {}

  const std::vector<int> LevelIntervals;

 protected:
  Level GetLevelDataByIndex(int index) const override;
  int64_t GetLevelIndexByValue(int value) const override;
};

}  // namespace RezeZedi
