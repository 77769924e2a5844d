import writeWorkbook from 'write-excel-file/node'
import type { OpenCall } from '../core/service'
import type { Floor } from './floor'

const columns = [
  'Resource Id',
  'Name',
  'Location Id',
  'Location',
  'Floor Id',
  'Floor',
  'Type',
  'Subtype',
  'Status',
  'Capacity',
  'Reservable',
  'Calendar Source',
  'Provider Id',
  'Provider Calendar Id',
  'Amenities',
  'Description',
] as const

type Row = Partial<Record<(typeof columns)[number], string | number>>

const nobodys = '7d3f0c52-5a0e-4b59-9f0b-0c7f3b1f7a11'

/** Ten that can't be taken over as they stand here. */
const faulty: Row[] = [
  { Name: 'Quiet corner', Capacity: 'six' },
  { Name: 'Sofa', Capacity: -2 },
  { Name: 'Long table', Type: 'Room', Subtype: 'Desk' },
  { Name: 'Stool', Type: 'Chair' },
  { Name: 'Window seat', Status: 'open' },
  { Name: 'Reading nook', 'Location Id': 'Harbour House' },
  { Name: 'Balcony', 'Floor Id': nobodys },
  { Name: 'Phone box', Reservable: 'perhaps' },
  { 'Resource Id': 'R-17', Name: 'Old archive' },
  { Type: 'Space', Subtype: 'Desk', Capacity: 1 },
]

/** Places as somebody keeps them in a workbook: a few with other capacities, many new desks, and typical mistakes. */
export async function writePlaces({ data }: Pick<OpenCall, 'data'>): Promise<Response> {
  const placesOn = ({ id }: Pick<Floor, 'id'>) => data.places.all().filter(({ floorId }) => floorId === id)
  const [floor] = data.floors.all().toSorted((one, other) => placesOn(other).length - placesOn(one).length)
  const known = floor ? placesOn(floor).filter(({ type }) => type === 'Room') : []
  const location = data.locations.find(floor?.locationId)
  const site: Row = { 'Location Id': location?.id, Location: location?.name, 'Floor Id': floor?.id, Floor: floor?.name }
  const rows: Row[] = [
    ...known.slice(0, 5).map(({ id, capacity }) => ({ 'Resource Id': id, Capacity: capacity + 1 })),
    // Programs take such names for numbers.
    ...Array.from({ length: 24 }, (_, index) => ({
      ...site,
      Name: index % 8 === 0 ? Number(`9.${index + 10}`) : `Desk 9.${index + 10}`,
      Type: 'Space',
      Subtype: 'Desk',
      Capacity: 1,
      Amenities: index % 3 === 0 ? 'Screen, Lamp' : '',
    })),
    ...faulty,
  ]
  const sheet = [[...columns], ...rows.map((row) => columns.map((column) => row[column] ?? ''))]
  const workbook = await writeWorkbook(sheet, { sheet: 'Places' }).toBuffer()
  return new Response(new Uint8Array(workbook), {
    headers: {
      'Content-Type': 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
      'Content-Disposition': 'attachment; filename="places.xlsx"',
    },
  })
}
