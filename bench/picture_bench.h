#pragma once

/// The word with which this program plays the first way to the map, for a measure that wants a fresh process.
constexpr const char* firstWay = "--first-way";
/// Prints its longest frame in seconds; gives the exit code.
int PlayFirstWay();
