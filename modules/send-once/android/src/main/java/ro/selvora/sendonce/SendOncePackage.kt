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
import okhttp3.ResponseBody.Companion.asResponseBody
import okio.Buffer
import okio.BufferedSink
import okio.ForwardingSource
import okio.buffer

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
            .protocols(listOf(Protocol.HTTP_1_1)) // with HTTP/2, one broken connection blocks all requests to a server
            .connectionPool(connections)
            .addInterceptor(sendOnce)
            .addNetworkInterceptor(ClosedConnectionInterceptor)
            .addNetworkInterceptor(ErrorMessageInterceptor)
          // Otherwise, five slow requests block all others to the same server. The dispatcher itself can't be replaced,
          // because React Native only aborts the requests of its own.
          client.build().dispatcher.maxRequestsPerHost = 32
        }
        // Responses stored by earlier versions, and ID documents that couldn't be deleted, for example on a full phone
        for (folder in listOf("http-cache", "Camera", "ImagePicker", "DocumentPicker")) {
          File(application.cacheDir, folder).deleteRecursively()
        }
      }
    })
}

/**
 * How long a connection may have been idle when a GET request uses it, in ms. Lower limits cost more handshakes. A minute
 * would be too long: if a payment has had no response by then, the app checks whether it was made.
 */
private const val MAX_IDLE_MS = 30_000L

/**
 * For requests that change something. On a broken connection, those with a body would fail, because they aren't repeated.
 * Others, such as DELETE requests, would block the next change until they time out.
 */
private const val MAX_IDLE_FOR_CHANGES_MS = 2000L

/** Sends requests with a body only once. Others, such as GET requests, may be repeated. */
private class SendOnceInterceptor(private val connections: ConnectionPool) : Interceptor {
  @Volatile private var closedAt = 0L

  override fun intercept(chain: Interceptor.Chain): Response {
    val request = chain.request()
    val body = request.body
    closeIdleConnections(if (request.method == "GET") MAX_IDLE_MS else MAX_IDLE_FOR_CHANGES_MS)
    if (body == null) return chain.proceed(request)
    val singleRequest = request.newBuilder().method(request.method, OneShotBody(body)).build()
    return try {
      chain.proceed(singleRequest)
    } catch (_: ClosedConnectionException) {
      connections.evictAll() // the server may have closed others, too
      chain.proceed(singleRequest)
    }
  }

  /** Idle connections may have broken unnoticed. If all were closed a moment ago, none has been idle for long. */
  private fun closeIdleConnections(maxIdleMs: Long) {
    val now = SystemClock.elapsedRealtime() // also counts while the phone sleeps
    if (now - closedAt < maxIdleMs) return
    connections.evictAll()
    closedAt = now
  }
}

private class ClosedConnectionException : IOException("The server has closed the connection")

/**
 * Rejects a connection that the server has closed, before a request with a body is sent. OkHttp itself only checks this
 * if the connection was idle for 10 seconds.
 */
private object ClosedConnectionInterceptor : Interceptor {
  override fun intercept(chain: Interceptor.Chain): Response {
    val socket = chain.connection()?.socket()
    if (chain.request().body is OneShotBody && socket != null && isClosed(socket)) throw ClosedConnectionException()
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

/**
 * Adds a message to errors without one, for example if the connection breaks between two chunks of a response. React
 * Native takes them for an empty response with status 200.
 */
private object ErrorMessageInterceptor : Interceptor {
  override fun intercept(chain: Interceptor.Chain): Response {
    val response = chain.proceed(chain.request())
    val body = response.body ?: return response
    val source = object : ForwardingSource(body.source()) {
      override fun read(sink: Buffer, byteCount: Long) =
        try {
          super.read(sink, byteCount)
        } catch (error: IOException) {
          throw if (error.message == null) IOException("The connection broke during the response", error) else error
        }
    }
    val bodyWithMessages = source.buffer().asResponseBody(body.contentType(), body.contentLength())
    return response.newBuilder().body(bodyWithMessages).build()
  }
}

private class OneShotBody(private val body: RequestBody) : RequestBody() {
  override fun isOneShot() = true

  override fun contentType() = body.contentType()

  override fun contentLength() = body.contentLength()

  override fun writeTo(sink: BufferedSink) = body.writeTo(sink)
}
