import { answerPicture } from '../core/pictures'

/** The drawing of most floors, with twice as many pixels each way. */
export async function drawTwiceAsLarge(): Promise<Response> {
  const drawing = await (await answerPicture('floor-plan.svg')).text()
  const [, width, height] = /viewBox="\S+ \S+ (\d+) (\d+)"/.exec(drawing) ?? []
  const size = `width="${2 * Number(width)}" height="${2 * Number(height)}"`
  return new Response(drawing.replace('<svg ', `<svg ${size} `), { headers: { 'Content-Type': 'image/svg+xml' } })
}
