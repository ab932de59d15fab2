package ro.selvora.sendonce

import android.app.Application
import android.content.Context
import com.facebook.react.modules.network.NetworkingModule
import expo.modules.core.interfaces.ApplicationLifecycleListener
import expo.modules.core.interfaces.Package
import java.io.File
import okhttp3.ConnectionPool
import okhttp3.Interceptor
import okhttp3.RequestBody
import okhttp3.Response
import okhttp3.internal.http2.ErrorCode
import okhttp3.internal.http2.StreamResetException
import okio.BufferedSink

/**
 * Prevents double payments. By default, OkHttp sends a request again if the connection breaks before the response
 * arrives, although the server may have carried it out.
 *
 * Expo only finds this class if the name of its file ends with "Package".
 */
class SendOncePackage : Package {
  private val connections = ConnectionPool()

  override fun createApplicationLifecycleListeners(context: Context): List<ApplicationLifecycleListener> =
    listOf(object : ApplicationLifecycleListener {
      override fun onCreate(application: Application) {
        NetworkingModule.setCustomClientBuilder { client ->
          client.cache(null) // it would keep customers' data on the phone in clear text, also after they log out
          client.connectionPool(connections).addInterceptor(SendOnceInterceptor(connections))
        }
        File(application.cacheDir, "http-cache").deleteRecursively() // written by earlier versions of the app
      }
    })
}

/** Sends requests with a body only once. Others, such as GET requests, may be repeated. */
private class SendOnceInterceptor(private val connections: ConnectionPool) : Interceptor {
  override fun intercept(chain: Interceptor.Chain): Response {
    val body = chain.request().body ?: return chain.proceed(chain.request())
    return try {
      sendOnce(chain, body)
    } catch (error: StreamResetException) {
      if (error.errorCode != ErrorCode.REFUSED_STREAM) throw error
      sendOnce(chain, body) // the server was shutting down, and hasn't processed the request
    }
  }

  private fun sendOnce(chain: Interceptor.Chain, body: RequestBody): Response {
    // The server may have closed an idle connection. This request would fail there, because it isn't repeated.
    connections.evictAll()
    val request = chain.request()
    return chain.proceed(request.newBuilder().method(request.method, OneShotBody(body)).build())
  }
}

private class OneShotBody(private val body: RequestBody) : RequestBody() {
  override fun isOneShot() = true

  override fun contentType() = body.contentType()

  override fun contentLength() = body.contentLength()

  override fun writeTo(sink: BufferedSink) = body.writeTo(sink)
}
