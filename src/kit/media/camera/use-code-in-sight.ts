import { decodeQR } from 'qr/decode.js'
import { type RefObject, useEffect, useEffectEvent } from 'react'

/** Milliseconds between two looks. */
const pause = 150
/** Codes are as easy to find in a smaller picture, and sooner. */
const longestSide = 800

/** Hears the text of a code for as long as the camera sees it, at each look. */
export function useCodeInSight(
  video: RefObject<HTMLVideoElement | null>,
  isReady: boolean,
  onCode: (text: string) => void,
): void {
  const look = useEffectEvent((canvas: HTMLCanvasElement) => {
    const text = video.current && readCodeIn(video.current, canvas)
    if (text) onCode(text)
  })
  useEffect(() => {
    if (!isReady) return undefined
    const canvas = document.createElement('canvas')
    const timer = setInterval(() => look(canvas), pause)
    return () => clearInterval(timer)
  }, [isReady])
}

function readCodeIn(video: HTMLVideoElement, canvas: HTMLCanvasElement): string | undefined {
  const { videoWidth, videoHeight } = video
  const scale = Math.min(1, longestSide / Math.max(videoWidth, videoHeight))
  const [width, height] = [Math.round(videoWidth * scale), Math.round(videoHeight * scale)]
  const context = canvas.getContext('2d', { willReadFrequently: true })
  if (!context || width === 0) return undefined
  Object.assign(canvas, { width, height })
  context.drawImage(video, 0, 0, width, height)
  try {
    return decodeQR({ width, height, data: context.getImageData(0, 0, width, height).data })
  } catch {
    // There is none in sight.
    return undefined
  }
}
