package expo.modules.sharefile

import android.content.ClipData
import android.content.Intent
import android.net.Uri
import androidx.core.content.FileProvider
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import java.io.File

/** One share with a file and a text; the system's text share carries no file. */
class ShareFileModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("ShareFile")

    AsyncFunction("share") { uri: String, mimeType: String, text: String? ->
      val activity = appContext.throwingActivity
      val path = requireNotNull(Uri.parse(uri).path) { "Not a local file" }
      // The provider comes with expo-sharing and covers the app's own folders only.
      val content = FileProvider.getUriForFile(activity, "${activity.packageName}.SharingFileProvider", File(path))
      val message = Intent(Intent.ACTION_SEND).apply {
        type = mimeType
        putExtra(Intent.EXTRA_STREAM, content)
        text?.let { putExtra(Intent.EXTRA_TEXT, it) }
        clipData = ClipData.newRawUri(null, content)
        addFlags(Intent.FLAG_GRANT_READ_URI_PERMISSION)
      }
      activity.startActivity(Intent.createChooser(message, null))
    }
  }
}
