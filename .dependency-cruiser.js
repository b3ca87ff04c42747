/**
 * The house, from the ground up. A file imports from its own floor or from one below it.
 * Where a message stops you, the code usually belongs one floor further down.
 */
const floors = [
  { name: 'texts and pictures', path: '^src/(i18n|assets)/' },
  { name: 'the phone (src/device)', path: '^src/device/' },
  { name: 'records and rules (src/services/domain)', path: '^src/services/domain/' },
  { name: 'app-wide services (src/services/*.ts)', path: '^src/services/([^/]+$|lists/)' },
  { name: 'rules of training (src/services/training)', path: '^src/services/training/' },
  { name: 'the platform client (src/services/repository)', path: '^src/services/repository/' },
  { name: 'live connections and navigation', path: '^src/services/(realtime|navigation)/' },
  {
    name: 'notices, contexts, records on screen, shared rules of activities and requests of training',
    path: '^src/services/(notifications|contexts|records|agenda|workouts)/',
  },
  { name: 'the UI kit (src/components)', path: '^src/components/' },
  { name: 'the map of the body (src/bodymap)', path: '^src/bodymap/' },
  { name: 'screens (src/views)', path: '^src/views/' },
  { name: 'the stacks and tabs (src/navigation)', path: '^src/navigation/' },
];

/**
 * Builds one rule for each floor but the last, which has no floor above it. The order of `floors`
 * decides everything: `index + 1` takes the paths of the floors listed later, so moving an entry
 * changes what may import what. For `src/device` at index 1, the forbidden targets run from
 * `src/services/domain` up to `src/navigation`. The added pattern counts files that lie directly
 * in `src`, outside any folder, as higher still. Test files are left out as importers, so a test
 * may reach upwards.
 */
const neverUpwards = floors.slice(0, -1).map((floor, index) => ({
  name: `nothing above: ${floor.name}`,
  comment: `A file of ${floor.name} uses only its own floor and the ones below. Move what both need down to this floor, or hand it in as a parameter.`,
  severity: 'error',
  from: { path: floor.path, pathNot: '\\.test\\.tsx?$' },
  to: { path: [...floors.slice(index + 1).map((higher) => higher.path), '^src/[^/]+$'] },
}));

/** Which rooms of the training screens each of them may use. */
const trainingRooms = {
  workloads: [],
  editor: ['workloads'],
  sessions: ['editor', 'workloads'],
  programmes: ['workloads'],
  library: [],
};

/**
 * Turns the table into one rule for each room: whatever lies under the training screens is
 * forbidden, except the rooms that `pathNot` names. The room itself comes first in that group, or
 * its own files could not import each other. For `sessions` the group reads
 * `(sessions|editor|workloads)`, so an import from `programmes` or `library` is an error. Use is
 * not passed on: `sessions` has to list `workloads` itself, although `editor` uses it already. An
 * empty list, as for `library`, leaves just the room's own folder.
 */
const trainingRoomsApart = Object.entries(trainingRooms).map(([room, used]) => ({
  name: `training: ${room} uses ${used.join(' and ') || 'no other room'}`,
  comment: 'What two rooms need moves down: to the one that both use, or to components or services.',
  severity: 'error',
  from: { path: `^src/views/training/${room}/` },
  to: { path: '^src/views/training/', pathNot: `^src/views/training/(${[room, ...used].join('|')})/` },
}));

// An import is an error as soon as it matches both `from` and `to` of one rule. The upward rules
// know just the paths in `floors`, so a separate rule catches folders that none of them names; the
// rule on known rooms does the same for `trainingRooms`. In the rule on areas, `$1` repeats the
// folder captured by `from`: a file in `src/views/chat/` may import from `src/views/chat/`, but
// not from its neighbours. `tsPreCompilationDeps` makes imports of types count too, which is why
// two rules exempt `type-only` themselves.
module.exports = {
  forbidden: [
    ...neverUpwards,
    ...trainingRoomsApart,
    {
      name: 'every room of training is known',
      comment: `The training screens live in ${Object.keys(trainingRooms).join(', ')}.`,
      severity: 'error',
      from: {},
      to: {
        path: '^src/views/training/',
        pathNot: `^src/views/training/(${Object.keys(trainingRooms).join('|')})/`,
      },
    },
    {
      name: 'training is loaded when it is opened',
      comment:
        'The start would grow by all of it: import it by `screenOnDemand` in src/navigation/screens.ts.',
      severity: 'error',
      from: { path: '^src/', pathNot: ['^src/views/training/', '\\.test\\.tsx?$'] },
      to: { path: '^src/views/training/', dynamic: false },
    },
    {
      name: 'every folder has a floor',
      comment: 'A new folder of src could import anything. Add it to the floor above that it needs.',
      severity: 'error',
      from: {},
      to: { path: '^src/[^/]+/', pathNot: floors.map((floor) => floor.path) },
    },
    {
      name: 'no circles',
      comment: 'Two files that need each other are one file, or need a third one below both.',
      severity: 'error',
      from: {},
      to: { circular: true, viaOnly: { dependencyTypesNot: ['type-only'] } },
    },
    {
      name: 'the map of the body stands beside the UI kit',
      comment: 'It takes the colours of the kit and nothing else, so that either can change alone.',
      severity: 'error',
      from: { path: '^src/bodymap/' },
      to: { path: '^src/components/', pathNot: '^src/components/theme/' },
    },
    {
      name: 'one door for notices',
      comment:
        'Take NotificationService: it has all of them. Only the floors beneath it do without, and the tests that watch them.',
      severity: 'error',
      from: { path: '^src/(components|views|navigation|services/(contexts|records|agenda|workouts))/' },
      to: { path: '^src/services/notices\\.ts$', dependencyTypesNot: ['type-only'] },
    },
    {
      name: 'areas stay apart',
      comment:
        'A screen area does not import from another one. What two areas need moves down to components or services.',
      severity: 'error',
      from: { path: '^src/views/([^/]+)/' },
      to: { path: '^src/views/', pathNot: '^src/views/$1/' },
    },
    {
      name: 'the app knows nothing of the stand-in',
      comment: 'The sandbox speaks to the app over HTTP and WebSockets only.',
      severity: 'error',
      from: { path: '^src/', pathNot: '\\.test\\.tsx?$' },
      to: { path: '^(sandbox|e2e|scripts)/' },
    },
  ],
  options: {
    doNotFollow: { path: 'node_modules' },
    exclude: { path: '^(dist|build|android|ios)/' },
    tsPreCompilationDeps: true,
    tsConfig: { fileName: 'tsconfig.json' },
    enhancedResolveOptions: { extensions: ['.ts', '.tsx', '.web.ts', '.web.tsx', '.js', '.json'] },
  },
};
