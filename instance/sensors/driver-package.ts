import { Refusal } from '../core/refusal'
import type { Call } from '../core/service'
import type { SentFile } from '../core/uploads'
import { unpack, zip } from '../core/zip'
import { findSentFile } from '../workspaces/workspace'
import type { DriverManifest, SensorDriver } from './sensor-device'

/** An archive with a manifest. What else drivers have in theirs is code, and nobody runs any here. */
export const packDriver = (manifest: Partial<DriverManifest>, name = 'manifest.json'): Uint8Array<ArrayBuffer> =>
  new Uint8Array(zip([{ path: name, content: Buffer.from(JSON.stringify(manifest, null, 2)) }]))

/** The driver that somebody has uploaded. Says what is wrong with its package. */
export function readPackage({ data, body }: Call): Pick<SensorDriver, 'package' | keyof DriverManifest> {
  const { driverUrl = '' } = body<{ driverUrl?: string }>()
  const file = findSentFile(driverUrl, data)
  if (!file) throw new Refusal(400, 'There is no such file.')
  const { name, readingTypes, requiresKey, needs } = readManifest(file)
  if (!name || !Array.isArray(readingTypes)) {
    throw new Refusal(400, `${file.name} doesn’t say what it is called and what it measures.`)
  }
  return { package: file, name, readingTypes: readingTypes.map(String), requiresKey, needs }
}

function readManifest({ name, content }: SentFile): Partial<DriverManifest> {
  const archive = Buffer.from(content)
  if (!archive.includes('manifest.json')) throw new Refusal(400, `There is no manifest.json in ${name}.`)
  try {
    return JSON.parse(unpack(archive, 'manifest.json')) as Partial<DriverManifest>
  } catch {
    throw new Refusal(400, `The manifest in ${name} can’t be read.`)
  }
}
