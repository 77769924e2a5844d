import { findAnyChannel } from '../channels/channels'
import { insistOn } from '../channels/rights'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import { defineService } from '../core/service'

export const service = defineService({
  operations: {
    'GET /feeds/:feedId/outputs': (call) => {
      const { includesources, ...query } = call.query
      const { id } = findAnyChannel(call.params.feedId, call)
      const outputs = call.data.feedOutputs
        .all()
        .filter(({ feedId }) => feedId === id)
        .map(({ id: outputId, sources, ...output }) => ({
          outputId,
          ...output,
          ...(includesources === 'true' && { sources }),
        }))
      return pageOf(outputs, { ...call, query }, { search: ['connectorName'] })
    },
    /** Takes along what came through it. */
    'DELETE /connectors/:connectorId/feedOutputs/:outputId/feeds/:feedId': (call) => {
      const { connectorId, feedId, outputId } = call.params
      insistOn('rw', findAnyChannel(feedId, call), call)
      const output = call.data.feedOutputs.get(outputId)
      if (output.connectorId !== connectorId || output.feedId !== feedId) throw new Refusal(404)
      call.data.feedOutputs.remove(outputId)
      return { result: true }
    },
  },
})
