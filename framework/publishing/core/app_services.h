/*
 * Sets out two small services, one for the game's identity and one for sharing, each as an
 * interface with a real class and a null one. A caller that holds the interface works with either.
 * None of the classes has data of its own.
 */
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

// Gives fixed answers and asks nothing of the device.
class NullAppInfoService : public IAppInfo {
 public:
  std::string ApplicationId() const override { return "NullAppInfoService"; }
  std::string BundleIdentifier() const override { return "NullBundleIdentifier"; }
  std::string BundleVersion() const override { return "0"; }

  BOOST_DESCRIBE_CLASS(NullAppInfoService, (IAppInfo), (), (), ())
};

class AppInfoService : public IAppInfo {
 public:
  // Goes through the virtual call, so a subclass that changes BundleIdentifier changes both ids.
  std::string ApplicationId() const override { return BundleIdentifier(); }
  std::string BundleIdentifier() const override;
  std::string BundleVersion() const override;

  BOOST_DESCRIBE_CLASS(AppInfoService, (IAppInfo), (), (), ())
};

/// Lets the player tell others of the game.
class IShareService {
 public:
  virtual ~IShareService() = default;
  // Four strings of one type follow each other, so the compiler will not notice a swap; the
  // headline goes last.
  virtual void ShareWithImage(const std::string& subject, const std::string& body, const std::string& storeAddress,
                              const std::string& headLine) = 0;

  BOOST_DESCRIBE_CLASS(IShareService, (), (), (), ())
};

class NullShareServiceProvider : public IShareService {
 public:
  // Not part of IShareService, so a caller that holds the interface cannot reach it.
  void Init();
  void ShareWithImage(const std::string& subject, const std::string& body, const std::string& storeAddress,
                      const std::string& headLine) override;

  BOOST_DESCRIBE_CLASS(NullShareServiceProvider, (IShareService), (), (), ())
};

/// Through whatever the phone has for it.
class ShareService : public IShareService {
 public:
  void ShareWithImage(const std::string& subject, const std::string& body, const std::string& storeAddress,
                      const std::string& headLine) override;

  BOOST_DESCRIBE_CLASS(ShareService, (IShareService), (), (), ())
};

}  // namespace Quarvel
