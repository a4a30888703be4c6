#pragma once

#include <boost/describe/class.hpp>

#include <string>

namespace Quarvel {

/// What the store knows this game as.
class IAppInfo {
 public:
  virtual ~IAppInfo() = default;
  virtual std::string ApplicationId() const = 0;
  virtual std::string BundleIdentifier() const = 0;
  virtual std::string BundleVersion() const = 0;

  BOOST_DESCRIBE_CLASS(IAppInfo, (), (), (), ())
};

class NullAppInfoService : public IAppInfo {
 public:
  std::string ApplicationId() const override { return "NullAppInfoService"; }
  std::string BundleIdentifier() const override { return "NullBundleIdentifier"; }
  std::string BundleVersion() const override { return "0"; }

  BOOST_DESCRIBE_CLASS(NullAppInfoService, (IAppInfo), (), (), ())
};

/// Lets the player tell others of the game.
class IShareService {
 public:
  virtual ~IShareService() = default;
  virtual void ShareWithImage(const std::string& subject, const std::string& body, const std::string& storeAddress,
                              const std::string& headLine) = 0;

  BOOST_DESCRIBE_CLASS(IShareService, (), (), (), ())
};

class NullShareServiceProvider : public IShareService {
 public:
  void Init();
  void ShareWithImage(const std::string& subject, const std::string& body, const std::string& storeAddress,
                      const std::string& headLine) override;

  BOOST_DESCRIBE_CLASS(NullShareServiceProvider, (IShareService), (), (), ())
};

}  // namespace Quarvel
