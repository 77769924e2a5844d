/*
 * Builds the xlsx file of a report job from its stored columns and lines each time its address is
 * opened. The job is found by its file key alone.
 */
import writeWorkbook from 'write-excel-file/node'
import { Refusal } from '../core/refusal'
import { defineService, type OpenCall } from '../core/service'

/** The workbooks, for whoever has the link. */
export const service = defineService({
  openOperations: {
    'GET /reports/:file': async ({ data, params }: OpenCall<'/:file'>) => {
      const job = data.reportJobs.all().find(({ fileKey }) => `${fileKey}.xlsx` === params.file)
      // Unknown, failed and expired jobs all answer 404. An empty list of lines still gives a
      // workbook with its heading row.
      if (!job?.lines || (job.endsAt && Date.parse(job.endsAt) <= Date.now())) throw new Refusal(404)
      const { columns, lines, fileName } = job
      // Null holds the place of a missing value, so later cells stay under their headings.
      const rows = [
        columns.map((value) => ({ value, fontWeight: 'bold' as const })),
        ...lines.map((line) => columns.map((column) => line[column] ?? null)),
      ]
      const workbook = await writeWorkbook(rows, { sheet: 'Report' }).toBuffer()
      return new Response(new Uint8Array(workbook), {
        headers: {
          'Content-Type': 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
          'Content-Disposition': `attachment; filename*=UTF-8''${encodeURIComponent(fileName)}.xlsx`,
        },
      })
    },
  },
})
