package expo.modules.callwindow

import android.os.Build
import android.os.Handler
import android.os.Looper
import android.os.SystemClock
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/**
 * The manifest lets the window open over the lock screen, for calls; this closes it again for everything else. Each new
 * window begins as the manifest says, so the last word is kept for it.
 */
class CallWindowModule : Module() {
  private val mainThread = Handler(Looper.getMainLooper())
  private var isAllowed = true
  /** On the clock that also runs while the phone sleeps, which the main thread's doesn't. */
  private var endsAt = Long.MAX_VALUE

  private val applyToWindow = Runnable {
    val activity = appContext.currentActivity
    if (activity != null && Build.VERSION.SDK_INT >= Build.VERSION_CODES.O_MR1) {
      val shown = isAllowed && SystemClock.elapsedRealtime() < endsAt
      activity.setShowWhenLocked(shown)
      activity.setTurnScreenOn(shown)
    }
  }

  override fun definition() = ModuleDefinition {
    Name("CallWindow")

    Function("showOverLockScreen") { shown: Boolean, lastsMs: Int ->
      mainThread.post {
        mainThread.removeCallbacks(applyToWindow)
        isAllowed = shown
        endsAt = if (lastsMs > 0) SystemClock.elapsedRealtime() + lastsMs else Long.MAX_VALUE
        applyToWindow.run()
        if (shown && lastsMs > 0) mainThread.postDelayed(applyToWindow, lastsMs.toLong())
      }
    }

    OnActivityEntersForeground { mainThread.post(applyToWindow) }

    OnDestroy { mainThread.removeCallbacks(applyToWindow) }
  }
}
