package expo.modules.callwindow

import android.os.Build
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** The manifest lets the window open over the lock screen, for calls; this closes it again for everything else. */
class CallWindowModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("CallWindow")

    Function("showOverLockScreen") { shown: Boolean ->
      val activity = appContext.currentActivity
      if (activity != null && Build.VERSION.SDK_INT >= Build.VERSION_CODES.O_MR1) {
        activity.runOnUiThread {
          activity.setShowWhenLocked(shown)
          activity.setTurnScreenOn(shown)
        }
      }
    }
  }
}
