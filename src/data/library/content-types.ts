/**
 * The files that people can upload: their extensions by the word for the content that they become. An extension is
 * true when browsers can take a picture from such a video.
 */
export const knownContentTypes: Readonly<Record<string, Readonly<Record<string, boolean>>>> = {
  image: list('bmp jpg jpeg png gif tga dds tiff ico svg webp'),
  video: list('mpg mpeg avi wmv asf divx vob m2v mp4 mov mkv ts flv m2ts m2t ogv ogm webm', 'mp4 mov ogv webm'),
  audio: list('wav wma mp3 m2p mp1 aac amr ogg oga'),
  pdf: list('pdf'),
  powerpoint: list('ppt pptx pps ppsx'),
  spreadsheet: list('xlsx xls'),
  document: list('doc docx txt'),
}

function list(extensions: string, withPicture = ''): Record<string, boolean> {
  const pictured = withPicture.split(' ')
  return Object.fromEntries(extensions.split(' ').map((extension) => [extension, pictured.includes(extension)]))
}
