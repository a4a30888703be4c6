#pragma once

namespace Quarvel {

/// The publisher's part of the simulated phone: what `QVPCore` finds there by name. It does what `Engine::Phone` was
/// told to do, and speaks of it a frame later.
class PublisherServices {
 public:
  static void Connect();
};

}  // namespace Quarvel
