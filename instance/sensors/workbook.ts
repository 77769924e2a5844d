import writeWorkbook from 'write-excel-file/node'
import type { OpenCall } from '../core/service'

const columns = [
  'Name',
  'Identifier',
  'Description',
  'Serial Number',
  'Manufacturer',
  'Model',
  'Location Id',
  'Resource Id',
  'Driver Id',
] as const

type Row = Partial<Record<(typeof columns)[number], string | number>>

const nobodys = '7d3f0c52-5a0e-4b59-9f0b-0c7f3b1f7a11'

/** Twelve that can't be taken over as they stand here. Programs take some identifiers for numbers. */
const faulty: Row[] = [
  { Name: '' },
  { Identifier: '' },
  { Identifier: 7e22 },
  { Identifier: 1e17 },
  { 'Location Id': 'Harbour House' },
  { 'Location Id': nobodys },
  { 'Resource Id': 'Birch' },
  { 'Resource Id': nobodys },
  { 'Driver Id': 'Room sensor' },
  { 'Driver Id': nobodys },
  { 'Driver Id': '' },
  { 'Serial Number': 'LP-100' },
]

/** Forty sensors as somebody keeps them who has bought a boxful. Ids come in capitals and braces too, and mean the same. */
export async function writeSensors({ data }: Pick<OpenCall, 'data'>): Promise<Response> {
  const driver = data.sensorDrivers.all().find(({ isInstalled }) => isInstalled)
  const rooms = data.places.all().filter(({ type, provider }) => type === 'Room' && !provider)
  const [first] = rooms
  const rows = Array.from({ length: 40 }, (_, index): Row => {
    const room = rooms.filter(({ locationId }) => locationId === first?.locationId)[index]
    return {
      Name: `Window ${index + 1}`,
      Identifier: `LP-${5000 + index}`,
      Description: index % 6 === 0 ? 'Sees the harbour' : '',
      'Serial Number': `LP-${100 + index}`,
      Manufacturer: 'Lapwing',
      Model: 'W1',
      'Location Id': index % 5 === 1 ? first?.locationId.toUpperCase() : index % 5 === 2 ? '' : first?.locationId,
      'Resource Id': room && (index % 3 === 1 ? `{${room.id}}` : room.id),
      'Driver Id': driver?.id,
      ...faulty[index - 28],
    }
  })
  const sheet = [[...columns], ...rows.map((row) => columns.map((column) => row[column] ?? ''))]
  const workbook = await writeWorkbook(sheet, { sheet: 'Sensors' }).toBuffer()
  return new Response(new Uint8Array(workbook), {
    headers: {
      'Content-Type': 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
      'Content-Disposition': 'attachment; filename="sensors.xlsx"',
    },
  })
}
