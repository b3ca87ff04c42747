/**
 * Workouts as trainers write them down: one line an item, exercises by equipment and name, behind them the strategy. A
 * group begins with its type, its rounds, the seconds for each exercise where these are fixed, and its name.
 */
export const workoutPlans: Record<string, string> = {
  'Upper body': `
treadmill/Walk
machine/Chest press
machine/Lat pulldown
dumbbells/Shoulder press
Superset 3 Arms: dumbbells/Biceps curl + cable/Triceps pushdown
mat/Plank
mat/Chest stretch`,
  'Lower body': `
bike/Ride
machine/Leg press
barbell/Romanian deadlift
Circuit 3 Legs and core: kettlebell/Goblet squat + machine/Seated leg curl + body/Dead bug
machine/Calf raise
mat/Hamstring stretch`,
  'Full body': `
elliptical/Hill profile
barbell/Back squat
machine/Seated row
dumbbells/Incline bench press
Circuit 3 Finisher: kettlebell/Swing + medicineBall/Ball slam + body/Mountain climber
mat/Child’s pose`,
  'First steps on machines': `
bike/Easy ride
machine/Leg press
machine/Chest press
machine/Seated row
machine/Crunch
machine/Back extension
treadmill/Walk`,
  Push: `
rower/Row
barbell/Bench press
barbell/Shoulder press
dumbbells/Incline fly
Superset 3 Shoulders and triceps: dumbbells/Lateral raise + cable/Overhead triceps extension
machine/Dip`,
  Pull: `
rower/Row
barbell/Deadlift
body/Pull-up
cable/Seated row
Superset 3 Back and biceps: cable/Face pull + ezBar/Biceps curl
dumbbells/Shrug`,
  Legs: `
bike/Hill profile
barbell/Front squat
machine/Leg press
dumbbells/Bulgarian split squat
Superset 3 Front and back: machine/Leg extension + machine/Lying leg curl
machine/Seated calf raise`,
  'Guided strength': `
treadmill/Constant heart rate
strivon/Chest press
strivon/Seated row
strivon/Leg press
strivon/Shoulder press
strivon/Squat`,
  'All strategies': `
bike/Easy ride
strivon/Chest press as PyramidalAscending
strivon/Seated row as PyramidalDescending
strivon/Leg press as Stripping
strivon/Shoulder press as Vexamo
strivon/Squat as SuperSlow
strivon/Lat pulldown as RestPause
strivon/Leg extension as Contrast`,
  'Circuit room': `
circuitRoom/Strength circuit`,
  'Healthy back': `
recumbent/Easy ride
mat/Cat-cow
Circuit 3 Core: body/Bird dog + body/Dead bug + body/Glute bridge
cable/Pallof press
machine/Back extension
cable/Seated row
mat/Knee to chest`,
  'Mobility and balance': `
elliptical/Stride
Sequence 1 Wake up: mat/Cat-cow + mat/Thoracic rotation + mat/Hip flexor stretch
Superset 2 Stand firm: body/Single-leg deadlift + suspension/Squat
mat/Figure four stretch
roller/Back rolling`,
  'Endurance base': `
treadmill/Constant heart rate
bike/Endurance training
mat/Quadriceps stretch
mat/Calf stretch`,
  Intervals: `
treadmill/Interval training
rower/Row sprints
Circuit 3 of 40 s Core: mat/Plank + mat/Side plank + body/Bicycle crunch
roller/Thigh rolling`,
  'Strength for runners': `
treadmill/Run
box/Step-up
dumbbells/Walking lunge
Superset 3 Hips: band/Monster walk + body/Single-leg deadlift
body/Calf raise
mat/Side plank`,
  'Fat-burning circuit': `
treadmill/Incline walk
Circuit 3 Whole body: dumbbells/Thruster + rope/Waves + box/Step-up + body/Burpee
Circuit 3 Core: medicineBall/Russian twist + body/Reverse crunch + mat/Plank
bike/Easy ride`,
  'Glutes and core': `
stairs/Climb
barbell/Hip thrust
cable/Glute kickback
machine/Hip abduction
Superset 3 Core: ball/Crunch + body/Leg raise
mat/Pigeon`,
  'Power and speed': `
bike/Interval training
barbell/Power clean
box/Box jump
kettlebell/Swing
Superset 4 Throws: medicineBall/Rotational throw + medicineBall/Chest pass
treadmill/Sprints`,
};

/** One line a plan: name | goal | aspirations | minutes | workouts. Those with phases follow week after week. */
export const trainingPlans = `
First weeks in the gym | Tone | Balance Move | 45 | First steps on machines, Full body
Back to training | Tone | Move Balance | 40 | First steps on machines, Mobility and balance
Toned all over | Tone | Shape Move | 50 | Upper body, Lower body, Full body
Toned in two days | Tone | Shape | 50 | Upper body, Lower body
Half an hour is enough | Tone | Move Fun | 30 | Guided strength, Endurance base
Glutes and legs | Tone | Shape | 45 | Glutes and core, Legs
Summer shape | Tone | Shape Fun | 55 | Upper body, Glutes and core, Fat-burning circuit
Core strength | Tone | Balance Power | 30 | Healthy back, Intervals
Strong on machines | Strength | Power | 45 | First steps on machines, Guided strength
Guided strength | Strength | Power | 40 | Guided strength, All strategies, Full body
Strength in two days | Strength | Power | 60 | Push, Legs
Strength in three days | Strength | Power | 60 | Push, Pull, Legs
The big lifts | Strength | Power Sport | 70 | Push, Pull, Legs, Power and speed
Strength for women | Strength | Power Shape | 50 | Glutes and core, Upper body, Legs
Strength after work | Strength | Power Balance | 45 | Full body, Guided strength
Stronger week by week | Strength | Power | 50 | Upper body, Lower body | phases
Push, pull, legs | MuscleMass | Power Shape | 70 | Push, Pull, Legs
Muscle in four days | MuscleMass | Power | 65 | Push, Legs, Pull, Upper body
More muscle, less time | MuscleMass | Power | 45 | Upper body, Lower body
Broad back | MuscleMass | Shape | 60 | Pull, Upper body
Chest and arms | MuscleMass | Shape | 60 | Push, Upper body
Strong legs | MuscleMass | Power Sport | 60 | Legs, Glutes and core
Muscle in phases | MuscleMass | Power | 60 | Push, Pull, Legs | phases
Lose weight for good | LoseWeight | Shape Move | 50 | Fat-burning circuit, Endurance base, Full body
Lose weight gently | LoseWeight | Move Balance | 40 | Endurance base, First steps on machines
Burn more in less time | LoseWeight | Shape Fun | 30 | Fat-burning circuit, Intervals
Circuit fans | LoseWeight | Fun Move | 45 | Fat-burning circuit, Full body
Twelve weeks to less | LoseWeight | Shape | 50 | Fat-burning circuit, Upper body, Endurance base | phases
New year, new habits | LoseWeight | Fun Move | 45 | First steps on machines, Fat-burning circuit
After the baby | LoseWeight | Balance Shape | 35 | Healthy back, Glutes and core
Keep what you have reached | KeepWeight | Balance Move | 45 | Full body, Endurance base
Twice a week for life | KeepWeight | Balance | 50 | Upper body, Lower body
Fit through the winter | KeepWeight | Move Fun | 45 | Fat-burning circuit, Mobility and balance
Active lunch break | KeepWeight | Move | 30 | Guided strength, Intervals
A healthy back | BackCare | Balance | 40 | Healthy back, Mobility and balance
Back care for desk workers | BackCare | Balance Move | 35 | Healthy back, Upper body
Strong back, strong core | BackCare | Balance Power | 45 | Healthy back, Pull
Back care in phases | BackCare | Balance | 40 | Healthy back, First steps on machines | phases
Shoulders without pain | BackCare | Balance | 35 | Mobility and balance, Upper body
Move freely | Mobility | Balance Move | 30 | Mobility and balance
Supple hips | Mobility | Balance | 35 | Mobility and balance, Glutes and core
Mobility for lifters | Mobility | Power Balance | 40 | Mobility and balance, Full body
Loosen up | Mobility | Balance Fun | 25 | Mobility and balance, Endurance base
Fit at sixty | HealthyAgeing | Balance Move | 45 | First steps on machines, Mobility and balance
Strong bones | HealthyAgeing | Balance Power | 45 | First steps on machines, Lower body
Steady on your feet | HealthyAgeing | Balance | 35 | Mobility and balance, Healthy back
Heart and circulation | HealthyAgeing | Move | 40 | Endurance base, First steps on machines
Endurance from scratch | Endurance | Move Sport | 40 | Endurance base, Full body
More breath | Endurance | Sport | 45 | Endurance base, Intervals
Rower’s plan | Endurance | Sport Power | 50 | Intervals, Pull
Cyclist’s winter | Endurance | Sport | 60 | Endurance base, Legs, Healthy back | phases
First five kilometres | Running | Sport Fun | 35 | Endurance base, Strength for runners
Ten kilometres in ten weeks | Running | Sport | 50 | Intervals, Strength for runners, Endurance base | phases
Half marathon | Running | Sport Power | 70 | Endurance base, Intervals, Strength for runners, Mobility and balance | phases
Run without injuries | Running | Sport Balance | 40 | Strength for runners, Mobility and balance
Football pre-season | TeamSports | Sport Power | 60 | Power and speed, Legs, Intervals | phases
Racket sports | TeamSports | Sport Fun | 45 | Power and speed, Upper body
Fast and powerful | TeamSports | Sport Power | 50 | Power and speed, Legs
Ski season | TeamSports | Sport Fun | 50 | Legs, Intervals, Mobility and balance
Jump higher | TeamSports | Sport Power | 45 | Power and speed, Lower body`;
