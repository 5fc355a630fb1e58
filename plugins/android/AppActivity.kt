package ai.sonivex.system

import android.app.Activity
import android.content.Intent
import android.content.pm.PackageManager
import android.content.res.Configuration
import android.os.Build
import android.os.Bundle
import androidx.core.view.WindowCompat
import com.facebook.react.ReactActivity
import com.facebook.react.modules.core.PermissionListener

/** The rules for links, notifications, answers of other apps and the navigation bar. `MainActivity` extends it. */
abstract class AppActivity : ReactActivity() {
  /** Share sheets, file pickers and other screens that were opened and have not answered yet. */
  private val openRequests = mutableSetOf<Int>()

  /** Answers the permission question that is open with "no". */
  private var refuseOpenQuestion: (() -> Unit)? = null
  private var refusedBefore = emptyList<String>()

  /**
   * A restored activity gets the intent that once began its task. Its link or notification has been opened long ago, so
   * the app must not find it again. Call this before `super.onCreate`, where the libraries read the intent.
   */
  protected fun forgetOpenedIntent(savedInstanceState: Bundle?) {
    val isFromHistory = intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (savedInstanceState != null || isFromHistory) intent = Intent(this, javaClass)
  }

  /** The script may not run yet. It then reads the link or notification from the activity's intent. */
  override fun onNewIntent(intent: Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }

  @Suppress("DEPRECATION", "OVERRIDE_DEPRECATION")
  override fun startActivityForResult(intent: Intent, requestCode: Int, options: Bundle?) {
    super.startActivityForResult(intent, requestCode, options)
    if (requestCode >= 0) openRequests.add(requestCode)
  }

  override fun onActivityResult(requestCode: Int, resultCode: Int, data: Intent?) {
    openRequests.remove(requestCode)
    super.onActivityResult(requestCode, resultCode, data)
  }

  override fun requestPermissions(permissions: Array<String>, requestCode: Int, listener: PermissionListener?) {
    refusedBefore = permissions.filter { super.shouldShowRequestPermissionRationale(it) }
    refuseOpenQuestion = {
      val answers = IntArray(permissions.size) { PackageManager.PERMISSION_DENIED }
      listener?.onRequestPermissionsResult(requestCode, permissions, answers)
    }
    super.requestPermissions(permissions, requestCode, PermissionListener { code, names, answers ->
      refuseOpenQuestion = null
      listener?.onRequestPermissionsResult(code, names, answers) ?: true
    })
  }

  /**
   * After a refusal, the libraries take "false" for "never ask again". Android also says "false" if the listener has left
   * the question by "Back", though it would ask again. Only a second refusal can be final.
   */
  override fun shouldShowRequestPermissionRationale(permission: String): Boolean =
    super.shouldShowRequestPermissionRationale(permission) || permission !in refusedBefore

  /**
   * The app's theme may be another than the phone's. React Native colours the navigation bar only once, as the activity
   * begins: a nearly white bar would lie under the dark app.
   */
  @Suppress("DEPRECATION")
  override fun onConfigurationChanged(newConfig: Configuration) {
    super.onConfigurationChanged(newConfig)
    val isDark = newConfig.uiMode and Configuration.UI_MODE_NIGHT_MASK == Configuration.UI_MODE_NIGHT_YES
    WindowCompat.getInsetsController(window, window.decorView).isAppearanceLightNavigationBars = !isDark
    if (Build.VERSION.SDK_INT < Build.VERSION_CODES.Q) {
      window.navigationBarColor = if (isDark) 0x801B1B1B.toInt() else 0xE6FFFFFF.toInt()
    }
  }

  /**
   * If the listener swipes the app away while a share sheet is open, its answer never comes. The script may run on for
   * the player, and the library would refuse every later share sheet. So the open ones count as cancelled, and an open
   * question as refused.
   */
  override fun onDestroy() {
    if (isFinishing) {
      for (request in openRequests) reactHost?.onActivityResult(this, request, Activity.RESULT_CANCELED, null)
      refuseOpenQuestion?.invoke()
    }
    super.onDestroy()
  }
}
