package ro.selvora.sendonce

import android.app.Application
import android.content.Context
import android.os.SystemClock
import com.facebook.react.modules.network.NetworkingModule
import expo.modules.core.interfaces.ApplicationLifecycleListener
import expo.modules.core.interfaces.Package
import java.io.File
import java.io.IOException
import java.net.Socket
import java.net.SocketTimeoutException
import okhttp3.ConnectionPool
import okhttp3.Interceptor
import okhttp3.Protocol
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
  private val sendOnce = SendOnceInterceptor(connections)

  override fun createApplicationLifecycleListeners(context: Context): List<ApplicationLifecycleListener> =
    listOf(object : ApplicationLifecycleListener {
      override fun onCreate(application: Application) {
        NetworkingModule.setCustomClientBuilder { client -> // called for each request
          client
            .cache(null) // it would keep customers' data on the phone in clear text, also after they log out
            .connectionPool(connections)
            .addInterceptor(sendOnce)
            .addNetworkInterceptor(ClosedConnectionInterceptor)
        }
        // Responses stored by earlier versions, and ID documents that couldn't be deleted, for example on a full phone
        for (folder in listOf("http-cache", "Camera", "ImagePicker", "DocumentPicker")) {
          File(application.cacheDir, folder).deleteRecursively()
        }
      }
    })
}

/** How long a connection may have been idle when a request with a body uses it. A lower limit costs more handshakes. */
private const val MAX_IDLE_MS = 2000L

/** Sends requests with a body only once. Others, such as GET requests, may be repeated. */
private class SendOnceInterceptor(private val connections: ConnectionPool) : Interceptor {
  @Volatile private var closedAt = 0L

  override fun intercept(chain: Interceptor.Chain): Response {
    val body = chain.request().body ?: return chain.proceed(chain.request())
    repeat(2) { // OkHttp replaces a connection only after it has refused two requests
      try {
        return sendOnce(chain, body)
      } catch (error: IOException) {
        val isRefused = error is StreamResetException && error.errorCode == ErrorCode.REFUSED_STREAM
        if (!isRefused && error !is ClosedConnectionException) throw error
        connections.evictAll() // the server was shutting down, and hasn't processed the request
      }
    }
    return sendOnce(chain, body)
  }

  private fun sendOnce(chain: Interceptor.Chain, body: RequestBody): Response {
    // An idle connection may have broken unnoticed. This request would fail there, because it isn't repeated. But if
    // all of them were closed a moment ago, none has been idle for long.
    val now = SystemClock.elapsedRealtime() // also counts while the phone sleeps
    if (now - closedAt >= MAX_IDLE_MS) {
      connections.evictAll()
      closedAt = now
    }
    val request = chain.request()
    return chain.proceed(request.newBuilder().method(request.method, OneShotBody(body)).build())
  }
}

private class ClosedConnectionException : IOException("The server has closed the connection")

/**
 * Rejects a connection that the server has closed, before the request is sent. OkHttp itself only checks this with
 * HTTP/2, or if the connection was idle for 10 seconds.
 */
private object ClosedConnectionInterceptor : Interceptor {
  override fun intercept(chain: Interceptor.Chain): Response {
    val connection = chain.connection()
    val isSentOnce = chain.request().body is OneShotBody
    if (isSentOnce && connection?.protocol() == Protocol.HTTP_1_1 && isClosed(connection.socket()))
      throw ClosedConnectionException()
    return chain.proceed(chain.request())
  }

  private fun isClosed(socket: Socket): Boolean {
    val timeoutMs = socket.soTimeout
    return try {
      socket.soTimeout = 1
      socket.getInputStream().read() // an open connection has nothing to read
      true
    } catch (_: SocketTimeoutException) {
      socket.soTimeout = timeoutMs
      false
    } catch (_: IOException) {
      true
    }
  }
}

private class OneShotBody(private val body: RequestBody) : RequestBody() {
  override fun isOneShot() = true

  override fun contentType() = body.contentType()

  override fun contentLength() = body.contentLength()

  override fun writeTo(sink: BufferedSink) = body.writeTo(sink)
}
