#pragma once

#include <boost/describe/class.hpp>

namespace Quarvel {

/// How old the player says to be.
class IAudience {
 public:
  virtual ~IAudience() = default;
  virtual void SetBirthYear(int year) = 0;
  /// -1 while nobody has said.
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
