import writeWorkbook from 'write-excel-file/node'

const columns = ['Email', 'PhoneNumber', 'Username', 'Department', 'JobTitle', 'Languages', 'Notes']

const firstNames =
  'Ada Bo Cem Dora Eli Fay Gus Hana Ike Juno Kai Lea Max Nia Ole Pia Quin Rio Sam Tove Uma Vic Wim Xia Yan Zoe Abe Bea'

/** Twelve that can't be invited as they stand here. */
const faulty: (string | number)[][] = [
  ['ada.north@newcomers.example'],
  ['nobody at newcomers.example'],
  ['two@@newcomers.example'],
  ['without-a-dot@newcomers'],
  ['jonas.lindqvist@pellandry.example'],
  ['wren.holloway@pellandry.example'],
  ['ADA.NORTH@newcomers.example'],
  ['cleo.north@newcomers.example', 12_345],
  ['dan.north@newcomers.example', '+44 20 79'],
  ['', 442_079_460_115],
  ['', '', 'has spaces'],
  ['one@newcomers.example', '', 'another@newcomers.example'],
]

/** People to invite, as somebody keeps them who has never seen the client. Programs take phone numbers for numbers. */
export async function writePeople(): Promise<Response> {
  const good = firstNames
    .split(' ')
    .map((name, index) => [
      `${name.toLowerCase()}.north@newcomers.example`,
      index % 4 === 0 ? 447_700_900_200 + index : '',
      '',
      ['Ceramics', 'Workshop', 'Design'][index % 3] ?? '',
      'Apprentice',
      'English',
      index % 5 === 0 ? 'Starts on Monday' : '',
    ])
  const rows = [columns, ...good, ...faulty.map((row) => columns.map((_, index) => row[index] ?? ''))]
  const workbook = await writeWorkbook(rows, { sheet: 'People' }).toBuffer()
  return new Response(new Uint8Array(workbook), {
    headers: {
      'Content-Type': 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
      'Content-Disposition': 'attachment; filename="people.xlsx"',
    },
  })
}
