Pod::Spec.new do |s|
  s.name = 'SelvoraTextRecognition'
  s.version = '1.0.0'
  s.summary = 'Finds the lines of text in a photo'
  s.author = 'Selvora'
  s.homepage = 'https://docs.expo.dev/modules/'
  s.source = { git: '' }
  s.platforms = { ios: '16.4' }
  s.swift_version = '5.9'
  s.static_framework = true
  s.source_files = '*.swift'
  s.dependency 'ExpoModulesCore'
end
