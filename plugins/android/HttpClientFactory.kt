package ai.sonivex.system

import android.content.Context
import com.facebook.react.modules.network.OkHttpClientFactory
import com.facebook.react.modules.network.OkHttpClientProvider
import java.io.File
import java.util.concurrent.TimeUnit
import okhttp3.Cache
import okhttp3.OkHttpClient

/**
 * The client behind `fetch` and `XMLHttpRequest`. React Native's own has no limits: if a connection goes silent, as after
 * a change from Wi-Fi to mobile data, all later requests would wait on it for minutes.
 */
class HttpClientFactory(context: Context) : OkHttpClientFactory {
  /** OkHttp allows one cache for each folder. The app has several clients, and each would count only its own files. */
  private val cache = Cache(File(context.cacheDir, "http-cache"), 10L * 1024 * 1024)

  override fun createNewNetworkModuleClient(): OkHttpClient =
    OkHttpClientProvider.createClientBuilder()
      .cache(cache)
      .connectTimeout(15, TimeUnit.SECONDS)
      // A connection whose ping has no answer is closed, and the next request opens a new one.
      .pingInterval(10, TimeUnit.SECONDS)
      // The service may think for five minutes before it answers (`MAX_REACHABLE_WAIT_MS` in requestLimits.ts).
      .readTimeout(320, TimeUnit.SECONDS)
      .writeTimeout(60, TimeUnit.SECONDS)
      .build()
}
