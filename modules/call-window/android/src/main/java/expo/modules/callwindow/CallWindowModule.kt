package expo.modules.callwindow

import android.os.Build
import android.os.Handler
import android.os.Looper
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** The manifest lets the window open over the lock screen, for calls; this closes it again for everything else. */
class CallWindowModule : Module() {
  private val mainThread = Handler(Looper.getMainLooper())
  private val lockAgain = Runnable { allow(false) }

  override fun definition() = ModuleDefinition {
    Name("CallWindow")

    Function("showOverLockScreen") { shown: Boolean, lastsMs: Int ->
      mainThread.post {
        mainThread.removeCallbacks(lockAgain)
        allow(shown)
        if (shown && lastsMs > 0) mainThread.postDelayed(lockAgain, lastsMs.toLong())
      }
    }

    OnDestroy {
      mainThread.removeCallbacks(lockAgain)
    }
  }

  private fun allow(shown: Boolean) {
    val activity = appContext.currentActivity
    if (activity != null && Build.VERSION.SDK_INT >= Build.VERSION_CODES.O_MR1) {
      activity.setShowWhenLocked(shown)
      activity.setTurnScreenOn(shown)
    }
  }
}
