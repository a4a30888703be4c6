/*
 * Runs a queue of tasks beside a routine that raises Done once the queue is empty.
 */
#include "framework/kernel/splash_screen.h"

namespace Quarvel {

LUMO_CLASS(SplashScreen);

void SplashScreen::ManualStart() {
  StartRoutine(ShowSplashScreen());
  TaskQueue::ManualStart();
}

Routine SplashScreen::ShowSplashScreen() {
  while (Count() > 0) co_yield Engine::NextFrame();
  Done.Raise();
}

}  // namespace Quarvel
