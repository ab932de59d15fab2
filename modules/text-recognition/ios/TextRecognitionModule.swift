import CoreImage
import ExpoModulesCore
import Vision

public class TextRecognitionModule: Module {
  public func definition() -> ModuleDefinition {
    Name("TextRecognition")

    AsyncFunction("recognizeLines") { (photo: URL) -> [[String: Any]] in
      guard let image = CIImage(contentsOf: photo, options: [.applyOrientationProperty: true]) else {
        throw UnreadablePhotoException(photo)
      }
      let request = VNRecognizeTextRequest()
      request.usesLanguageCorrection = false // it would turn codes into words
      request.minimumTextHeight = 0 // also read small print
      try VNImageRequestHandler(ciImage: image).perform([request])
      return (request.results ?? []).compactMap { line -> [String: Any]? in
        guard let text = line.topCandidates(1).first?.string else { return nil }
        let box = line.boundingBox // as fractions of the photo, from its bottom left corner
        return ["text": text, "x": box.minX, "y": 1 - box.maxY, "width": box.width, "height": box.height]
      }
    }
    .runOnQueue(.global(qos: .userInitiated)) // otherwise the other modules' functions would wait
  }
}

private final class UnreadablePhotoException: GenericException<URL> {
  override var reason: String {
    "Cannot read the photo \(param)"
  }
}
