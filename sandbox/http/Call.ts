import type { Hubs } from '../hubs/Hubs';
import type { MemberReplies } from '../hubs/MemberReplies';
import type { Facility } from '../world/facilities';
import type { Permission } from '../world/permissions';
import type { Account, StaffMember } from '../world/staff';
import type { World } from '../world/World';
import type { Fields } from './Fields';
import { refuse } from './Refusal';
import type { Token, Tokens } from './Tokens';
import type { Uploads } from './Uploads';

/** What all calls share. */
export interface Platform {
  world: World;
  tokens: Tokens;
  hubs: Hubs;
  replies: MemberReplies;
  uploads: Uploads;
}

type PathId =
  | 'availabilityId'
  | 'bookingId'
  | 'eventId'
  | 'exerciseId'
  | 'facilityUserId'
  | 'planId'
  | 'serviceId'
  | 'staffId'
  | 'taskId'
  | 'userId';

/** What the path says. A call reads only the ids that its own path has. */
export type PathParams = Record<PathId, string> & { fu?: string; fid?: string };

export interface CallInput {
  params: PathParams;
  query: Fields;
  body: Fields;
  token?: Token;
}

/** One request, with the person who makes it and the facility that it is about. */
export class Call {
  readonly world: World;
  readonly tokens: Tokens;
  readonly hubs: Hubs;
  readonly replies: MemberReplies;
  readonly uploads: Uploads;
  readonly params: PathParams;
  readonly query: Fields;
  readonly body: Fields;
  /** Goes out in the reply's header. */
  renewedToken?: Token;
  private readonly givenToken?: Token;

  constructor(
    { world, tokens, hubs, replies, uploads }: Platform,
    { params, query, body, token }: CallInput,
  ) {
    this.world = world;
    this.tokens = tokens;
    this.hubs = hubs;
    this.replies = replies;
    this.uploads = uploads;
    this.params = params;
    this.query = query;
    this.body = body;
    this.givenToken = token;
  }

  get token(): Token {
    if (!this.givenToken) throw refuse.expiredSession();
    return this.givenToken;
  }

  get account(): Account {
    const account = this.world.accounts.find(({ id }) => id === this.token.signIn.userId);
    if (!account) throw refuse.expiredSession();
    return account;
  }

  /** The one in the path, else the one that the token was issued for; only for people who work there. */
  get facility(): Facility {
    const { fu, fid } = this.params;
    const facility = this.world.facilities.find((one) =>
      fu !== undefined ? one.url === fu : one.id === (fid ?? this.token.facilityId),
    );
    if (!facility || (fid !== undefined && facility.id !== fid)) throw refuse.notFound('Facility');
    if (!this.account.facilities.includes(facility)) throw refuse.permission();
    return facility;
  }

  /** Also for calls that answer the same in every facility: nobody asks where they do not work. */
  requireFacility(): void {
    void this.facility;
  }

  /** The caller's work in that facility. */
  get staff(): StaffMember {
    const { id } = this.facility;
    const staff = this.world.staff.find((one) => one.userId === this.account.id && one.facilityId === id);
    if (!staff) throw refuse.permission();
    return staff;
  }

  may(permission: Permission): boolean {
    return this.staff.permissions.includes(permission);
  }

  requirePermission(...anyOf: Permission[]): void {
    if (!anyOf.some((permission) => this.may(permission))) throw refuse.permission();
  }
}
