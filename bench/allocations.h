#pragma once

#include <cstddef>

/// How often memory was asked for since the program's start.
size_t Allocations();
