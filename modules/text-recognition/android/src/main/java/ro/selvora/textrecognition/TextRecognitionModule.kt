package ro.selvora.textrecognition

import android.net.Uri
import com.google.mlkit.vision.common.InputImage
import com.google.mlkit.vision.text.Text
import com.google.mlkit.vision.text.TextRecognition
import com.google.mlkit.vision.text.latin.TextRecognizerOptions
import expo.modules.kotlin.Promise
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

class TextRecognitionModule : Module() {
  private val recognizer = lazy { TextRecognition.getClient(TextRecognizerOptions.DEFAULT_OPTIONS) }

  override fun definition() = ModuleDefinition {
    Name("TextRecognition")

    AsyncFunction("recognizeLines") { photo: Uri, promise: Promise ->
      val context = appContext.reactContext ?: throw Exceptions.ReactContextLost()
      val image = InputImage.fromFilePath(context, photo)
      recognizer.value.process(image)
        .addOnSuccessListener { text -> promise.resolve(text.textBlocks.flatMap { it.lines }.mapNotNull { it.toMap(image) }) }
        .addOnFailureListener { error -> promise.reject("ERR_TEXT_RECOGNITION", error.message, error) }
    }
      .runOnQueue(appContext.backgroundCoroutineScope) // otherwise the other modules' functions would wait

    OnDestroy {
      if (recognizer.isInitialized()) recognizer.value.close()
    }
  }

  /** Returns the position as fractions of the photo. */
  private fun Text.Line.toMap(image: InputImage): Map<String, Any>? {
    val box = boundingBox ?: return null
    val width = image.width.toDouble()
    val height = image.height.toDouble()
    return mapOf(
      "text" to text,
      "x" to box.left / width,
      "y" to box.top / height,
      "width" to box.width() / width,
      "height" to box.height() / height
    )
  }
}
