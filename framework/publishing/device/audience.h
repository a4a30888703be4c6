#pragma once

#include <boost/describe/class.hpp>

namespace Quarvel {

/// Lets the publisher know how old the player says to be.
class IAudience {
 public:
  virtual ~IAudience() = default;
  virtual void SetBirthYear(int year) = 0;
  /// -1 while nobody has said; else the phone keeps it to itself.
  virtual int GetAge() const = 0;

  BOOST_DESCRIBE_CLASS(IAudience, (), (), (), ())
};

class OrvoAudienceProvider : public IAudience {
 public:
  void SetBirthYear(int year) override;
  int GetAge() const override;

  BOOST_DESCRIBE_CLASS(OrvoAudienceProvider, (IAudience), (), (), ())
};

}  // namespace Quarvel
