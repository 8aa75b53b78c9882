package expo.modules.sharefile

import android.content.ClipData
import android.content.Context
import android.content.Intent
import android.net.Uri
import androidx.core.content.FileProvider
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import java.io.File

/** Hands a file to another app: with a text, which the system's text share can't, or to be read. */
class ShareFileModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("ShareFile")

    AsyncFunction("share") { uri: String, mimeType: String, text: String? ->
      val activity = appContext.throwingActivity
      val content = readableByOthers(activity, uri)
      val message = Intent(Intent.ACTION_SEND).apply {
        type = mimeType
        putExtra(Intent.EXTRA_STREAM, content)
        text?.let { putExtra(Intent.EXTRA_TEXT, it) }
        clipData = ClipData.newRawUri(null, content)
        addFlags(Intent.FLAG_GRANT_READ_URI_PERMISSION)
      }
      activity.startActivity(Intent.createChooser(message, null))
    }

    AsyncFunction("view") { uri: String, mimeType: String ->
      val activity = appContext.throwingActivity
      val reading = Intent(Intent.ACTION_VIEW).apply {
        setDataAndType(readableByOthers(activity, uri), mimeType)
        addFlags(Intent.FLAG_GRANT_READ_URI_PERMISSION)
      }
      activity.startActivity(reading)
    }
  }

  private fun readableByOthers(context: Context, uri: String): Uri {
    val path = requireNotNull(Uri.parse(uri).path) { "Not a local file" }
    // The provider comes with expo-sharing and covers the app's own folders only.
    return FileProvider.getUriForFile(context, "${context.packageName}.SharingFileProvider", File(path))
  }
}
