/** What stands before the tablet's camera: somebody, or the code that they hold up. */
export function createCamera() {
  const canvas = Object.assign(document.createElement('canvas'), { width: 1280, height: 720 })
  const context = canvas.getContext('2d')
  let isThere = true
  let person = 'Somebody'
  let code: HTMLImageElement | undefined

  function draw(): void {
    if (!context) return
    context.fillStyle = '#dfe7ee'
    context.fillRect(0, 0, canvas.width, canvas.height)
    if (code) {
      context.fillStyle = '#fff'
      // The white square leaves a margin of 30 around the code, (500 - 440) / 2, to set it off
      // from the background.
      context.fillRect(390, 110, 500, 500)
      context.drawImage(code, 420, 140, 440, 440)
      return
    }
    // Each has colours of their own, to tell the photos apart.
    const hue = [...person].reduce((sum, letter) => sum + letter.charCodeAt(0) * 7, 0) % 360
    // Width and height are radii: 140 gives an ellipse 280 wide.
    const fill = (colour: string, x: number, y: number, width: number, height: number) => {
      context.fillStyle = colour
      context.beginPath()
      context.ellipse(x, y, width, height, 0, 0, 2 * Math.PI)
      context.fill()
    }
    // The shoulders are centred on the lower edge, at 720, so only their upper half shows. Later
    // shapes cover earlier ones, which is why the face comes after the head.
    fill(`hsl(${hue} 55% 45%)`, 640, 720, 300, 240)
    fill(`hsl(${(hue + 60) % 360} 45% 70%)`, 640, 330, 140, 180)
    fill('#1e293b', 590, 300, 12, 14)
    fill('#1e293b', 690, 300, 12, 14)
    fill(`hsl(${hue} 55% 30%)`, 640, 410, 46, 14)
  }

  return {
    setCamera: (value: boolean) => void (isThere = value),
    showPerson(name: string): void {
      person = name
      code = undefined
    },
    holdUp(picture: string): void {
      const image = new Image()
      image.src = `data:image/svg+xml;utf8,${encodeURIComponent(picture)}`
      // Until the picture has loaded, draw goes on showing the person.
      image.addEventListener('load', () => (code = image))
    },
    /** Takes the place of the browser's own camera in a page of the client. */
    connect({ navigator }: Window): void {
      const devices = navigator.mediaDevices
      if (!devices) return
      const getUserMedia = async () => {
        // Only new requests for a camera meet this; a stream already running goes on.
        if (!isThere) throw new DOMException('There is no camera.', 'NotFoundError')
        draw()
        const stream = canvas.captureStream(10)
        const [track] = stream.getTracks()
        // A captured canvas gives new frames only when it is painted, so it is redrawn ten times a
        // second, which also brings a new person or code into a running stream. Once the page
        // stops the track, the next tick ends the timer.
        const timer = setInterval(() => (track?.readyState === 'live' ? draw() : clearInterval(timer)), 100)
        return stream
      }
      const enumerateDevices = async () =>
        isThere ? [{ kind: 'videoinput', deviceId: 'front', groupId: '', label: 'Front camera' }] : []
      // The two functions are set on the object itself and hide the browser's own, while its other
      // methods stay usable.
      Object.assign(devices, { getUserMedia, enumerateDevices })
    },
  }
}
