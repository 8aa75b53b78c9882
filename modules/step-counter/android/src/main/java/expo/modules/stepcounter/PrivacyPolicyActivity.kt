package expo.modules.stepcounter

import android.app.Activity
import android.content.ActivityNotFoundException
import android.content.Intent
import android.content.pm.PackageManager
import android.net.Uri
import android.os.Bundle

/** Opens the privacy policy in the browser, without the app behind it. Its address stands in the app's manifest. */
class PrivacyPolicyActivity : Activity() {
  override fun onCreate(savedInstanceState: Bundle?) {
    super.onCreate(savedInstanceState)
    val values = packageManager.getApplicationInfo(packageName, PackageManager.GET_META_DATA).metaData
    values?.getString("orvane.privacyPolicy")?.let { address ->
      try {
        startActivity(Intent(Intent.ACTION_VIEW, Uri.parse(address)))
      } catch (_: ActivityNotFoundException) {
        // A phone without a browser.
      }
    }
    finish()
  }
}
