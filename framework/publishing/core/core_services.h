#pragma once

#include <boost/describe/class.hpp>

#include <map>
#include <string>

#include "engine/inject/inject.h"
#include "framework/views/game_view.h"

namespace Quarvel {

// What the publisher's part offers besides adverts. Each service has a do-nothing class for a game without it.

class IOrvoCoreServices {
 public:
  virtual ~IOrvoCoreServices() = default;
  /// True when something of the publisher's has taken the back key for itself.
  virtual bool OnBackPressed() = 0;

  BOOST_DESCRIBE_CLASS(IOrvoCoreServices, (), (), (), ())
};

class NullOrvoCoreServices : public IOrvoCoreServices {
 public:
  bool OnBackPressed() override { return false; }

  BOOST_DESCRIBE_CLASS(NullOrvoCoreServices, (IOrvoCoreServices), (), (), ())
};

class OrvoCoreServices : public IOrvoCoreServices {
 public:
  bool OnBackPressed() override;

  BOOST_DESCRIBE_CLASS(OrvoCoreServices, (IOrvoCoreServices), (), (), ())
};

/// Remembers what happened last, for the report of a crash.
class ICrashTools {
 public:
  virtual ~ICrashTools() = default;
  virtual void AddBreadCrumb(const std::string& text) = 0;
  virtual void ClearAllBreadCrumbs() = 0;

  BOOST_DESCRIBE_CLASS(ICrashTools, (), (), (), ())
};

class NullOrvoCrashTools : public ICrashTools {
 public:
  void AddBreadCrumb(const std::string& text) override;
  void ClearAllBreadCrumbs() override;

  BOOST_DESCRIBE_CLASS(NullOrvoCrashTools, (ICrashTools), (), (), ())
};

class OrvoCrashTools : public ICrashTools {
 public:
  void AddBreadCrumb(const std::string& text) override;
  void ClearAllBreadCrumbs() override;

  BOOST_DESCRIBE_CLASS(OrvoCrashTools, (ICrashTools), (), (), ())
};

/// Remembers which scene was left last.
class OnSceneUnloadCrashTools : public GameView {
 public:
  void OnDestroy() override;

 private:
  Inject<ICrashTools> crashTools;

  BOOST_DESCRIBE_CLASS(OnSceneUnloadCrashTools, (GameView), (), (), ())
};

/// Reports where players come from.
class IAppsFlyer {
 public:
  virtual ~IAppsFlyer() = default;
  virtual bool LogEvent(const std::string& name, const std::map<std::string, std::string>& parameters) = 0;

  BOOST_DESCRIBE_CLASS(IAppsFlyer, (), (), (), ())
};

class NullOrvoAppsFlyer : public IAppsFlyer {
 public:
  bool LogEvent(const std::string&, const std::map<std::string, std::string>&) override { return false; }

  BOOST_DESCRIBE_CLASS(NullOrvoAppsFlyer, (IAppsFlyer), (), (), ())
};

class OrvoAppsFlyer : public IAppsFlyer {
 public:
  bool LogEvent(const std::string& name, const std::map<std::string, std::string>& parameters) override;

  BOOST_DESCRIBE_CLASS(OrvoAppsFlyer, (IAppsFlyer), (), (), ())
};

}  // namespace Quarvel
