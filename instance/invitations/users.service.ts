import type { Invitation, InvitationStatus } from '~/data/users/invitation'
import type { ServerUser } from '~/data/users/user'
import type { Welcome } from '~/data/users/join-request-client'
import { isOfSameAccount } from '../core/accounts'
import { inBatch } from '../core/batch'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { defineService, type Call } from '../core/service'
import { newRecord } from '../core/table'
import { withLocationsAbove } from '../locations/location-tree'
import { insistOnAdministrator } from '../people/roles'
import { insistOnPerson } from '../people/written-person'
import type { InvitationJob, JoinRequest } from './invitation'
import { checkName, invite, inviteAgain } from './invite'
import { decline, welcome } from './join-requests'

/** As often somebody asks until all are on their way. */
const pollsNeeded = 3

export const service = defineService({
  operations: {
    'GET /validate': (call) => {
      insistOnAdministrator(call.me)
      return { status: checkName(call.query.username ?? '', call) }
    },
    'POST /invitations': (call) => {
      insistOnAdministrator(call.me)
      const { status, userId } = invite(call.body<Invitation>(), call)
      if (status !== 'done') throw new Refusal(400, { message: 'This invitation can’t be sent.', code: status })
      return { userId }
    },
    'POST /invitations/batchinvite': (call) => {
      insistOnAdministrator(call.me)
      const invitations = call.body<Invitation[]>()
      const results = invitations.map((one) => ({ ...one, id: newRecord().id, ...invite(one, call) }))
      const job = call.data.invitationJobs.add({ ...newRecord(), personId: call.me.id, results, polls: 0 })
      return { jobId: job.id, jobStatus: 'InProgress', totalSize: results.length, createdDate: job.createdAt }
    },
    'POST /invitations/resend': (call) => {
      const { userIds, email } = call.body<{ userIds: string[]; email?: string }>()
      const again = (id: string) => {
        const person = call.data.people.get(id)
        insistOnPerson(person, call)
        inviteAgain(person, email, call)
      }
      const [id, ...others] = userIds
      if (!id || others.length > 0) return inBatch(userIds, again)
      again(id)
      return { result: true }
    },
    'GET /invitations/jobs/:id': (call) => {
      const { id, polls } = findJob(call)
      return showJob(call.data.invitationJobs.change(id, { polls: polls + 1 }))
    },
    'GET /invitations/jobs/:id/results': (call) => {
      const job = findJob(call)
      return pageOf(
        job.results.map((result, index): InvitationStatus => ({
          ...result,
          roles: [],
          invitationJobId: job.id,
          status: index < countDone(job) ? result.status : 'pending',
          lastSent: job.createdAt,
        })),
        call,
      )
    },

    'GET /join/requests': (call) => {
      insistOnOwner(call)
      const requests = call.data.joinRequests.all().filter((request) => isOfSameAccount(request, call.me))
      return pageOf(
        requests.map((request) => showRequest(request, call)),
        call,
        {
          search: ['name', 'email'],
          filters: {
            statuses: ({ id }, statuses) =>
              statuses.includes(call.data.joinRequests.get(id).answer?.status ?? 'Pending'),
            networkIds: ({ homeNetworkId = '' }, ids, { query, data }) =>
              query.includesubnetworksusers === 'true'
                ? withLocationsAbove(homeNetworkId, data).some((id) => ids.includes(id))
                : ids.includes(homeNetworkId),
          },
        },
      )
    },
    'POST /join/requests/batchapprove': (call) => {
      const sent = call.body<Welcome>()
      return inBatch([sent.requestIds].flat(), (id) => welcome(findRequest(id, call), sent, call))
    },
    'POST /join/requests/batchreject': (call) =>
      inBatch(call.body<{ requestIds: string[] }>().requestIds, (id) => decline(findRequest(id, call), call)),
    'POST /join/requests/:id/approve': (call) => {
      welcome(findRequest(call.params.id, call), call.body<Welcome>(), call)
      return { result: true }
    },
    'POST /join/requests/:id/reject': (call) => {
      decline(findRequest(call.params.id, call), call)
      return { result: true }
    },
  },
})

function insistOnOwner({ me }: Call): void {
  if (!hasRight(me, '#')) throw new Refusal(403)
}

function findJob({ data, me, params }: Call<'/:id'>): InvitationJob {
  const job = data.invitationJobs.get(params.id)
  if (job.personId !== me.id) throw new Refusal(404)
  return job
}

const countDone = ({ results, polls }: InvitationJob) =>
  Math.floor((results.length * Math.min(polls, pollsNeeded)) / pollsNeeded)

function showJob(job: InvitationJob) {
  const done = countDone(job)
  const errorCount = job.results.slice(0, done).filter(({ status }) => status !== 'done').length
  const isDone = done === job.results.length
  return {
    id: job.id,
    inviterId: job.personId,
    status: isDone ? 'Done' : done === 0 ? 'Pending' : 'InProgress',
    totalSize: job.results.length,
    completedCount: done - errorCount,
    processingCount: job.results.length - done,
    errorCount,
    createdDate: job.createdAt,
    startedDate: job.createdAt,
    completedDate: isDone ? job.updatedAt : undefined,
  }
}

function findRequest(id: string, call: Call): JoinRequest {
  insistOnOwner(call)
  const request = call.data.joinRequests.get(id)
  if (!isOfSameAccount(request, call.me)) throw new Refusal(404)
  const { answer } = request
  if (!answer) return request
  const name = call.data.people.find(answer.byId)?.displayName ?? 'Somebody'
  throw new Refusal(409, `${name} has already ${answer.status === 'Approved' ? 'accepted' : 'declined'} this request.`)
}

function showRequest(
  { id, firstName, lastName, email, createdAt, homeNetworkId }: JoinRequest,
  { data }: Call,
): ServerUser {
  return {
    id,
    name: `${firstName} ${lastName}`.trim() || email,
    firstName,
    lastName,
    email,
    createdAt,
    homeNetworkId,
    homeNetworkName: data.locations.find(homeNetworkId)?.name,
    roles: [],
    memberships: [],
  }
}
