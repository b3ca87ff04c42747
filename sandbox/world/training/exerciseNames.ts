/** One line an exercise: name | muscles, the main one first | movement | difficulty from 1 to 3 | equipment. */
export const strengthExercises = `
Bench press | Pectorals Triceps Deltoids | Push | 2 | barbell dumbbells smith strivon
Incline bench press | Pectorals Deltoids Triceps | Push | 2 | barbell dumbbells smith strivon
Decline bench press | Pectorals Triceps | Push | 2 | barbell dumbbells
Chest press | Pectorals Triceps | Push | 1 | machine cable strivon band
Chest fly | Pectorals | Push | 1 | machine dumbbells cable strivon band suspension
Incline fly | Pectorals Deltoids | Push | 2 | dumbbells cable
Push-up | Pectorals Triceps Abdominals | Push | 1 | body ball medicineBall suspension box
Close-grip push-up | Triceps Pectorals | Push | 2 | body
Archer push-up | Pectorals Triceps | Push | 3 | body
Dip | Triceps Pectorals | Push | 2 | body machine suspension
Pull-over | LateralsBack Pectorals | Pull | 2 | dumbbells cable
Shoulder press | Deltoids Triceps | Push | 1 | machine barbell dumbbells kettlebell smith strivon band
Arnold press | Deltoids Triceps | Push | 2 | dumbbells
Push press | Deltoids Quadriceps Triceps | Push | 3 | barbell kettlebell
Lateral raise | Deltoids | Push | 1 | machine dumbbells cable band
Front raise | Deltoids | Push | 1 | dumbbells cable barbell
Rear delt fly | Deltoids Trapezius | Pull | 1 | machine dumbbells cable band suspension
Upright row | Deltoids Trapezius | Pull | 2 | barbell kettlebell cable
Face pull | Deltoids RotatorCuff Trapezius | Pull | 1 | cable band suspension
External rotation | RotatorCuff | Rotation | 1 | cable dumbbells band
Internal rotation | RotatorCuff | Rotation | 1 | cable band
Shrug | Trapezius | Pull | 1 | barbell dumbbells cable
Lat pulldown | LateralsBack Biceps | Pull | 1 | machine cable strivon band
Close-grip pulldown | LateralsBack Biceps | Pull | 1 | cable
Pull-up | LateralsBack Biceps Forearms | Pull | 3 | body
Assisted pull-up | LateralsBack Biceps | Pull | 1 | machine band
Chin-up | Biceps LateralsBack | Pull | 3 | body
Seated row | LateralsBack Trapezius Biceps | Pull | 1 | machine cable strivon band
Bent-over row | LateralsBack Trapezius Biceps | Pull | 2 | barbell dumbbells kettlebell
One-arm row | LateralsBack Biceps | Pull | 1 | dumbbells kettlebell cable
Inverted row | LateralsBack Biceps | Pull | 2 | suspension smith
High row | LateralsBack Deltoids | Pull | 1 | machine strivon
Straight-arm pulldown | LateralsBack | Pull | 1 | cable band
Back extension | LowerBack Paravertebrals Gluteus | Hinge | 1 | machine body ball
Good morning | Hamstrings LowerBack | Hinge | 3 | barbell band
Superman | LowerBack Gluteus | Hold | 1 | body
Deadlift | Hamstrings Gluteus LowerBack | Hinge | 3 | barbell dumbbells kettlebell
Romanian deadlift | Hamstrings Gluteus | Hinge | 2 | barbell dumbbells kettlebell
Sumo deadlift | Gluteus Adductors Hamstrings | Hinge | 3 | barbell kettlebell
Single-leg deadlift | Hamstrings Gluteus | Hinge | 2 | dumbbells kettlebell body
Hip thrust | Gluteus Hamstrings | Hinge | 1 | machine barbell smith band
Glute bridge | Gluteus Hamstrings | Hinge | 1 | body band barbell
Swing | Gluteus Hamstrings LowerBack | Hinge | 2 | kettlebell dumbbells
Hip abduction | Gluteus | Push | 1 | machine cable band
Hip adduction | Adductors | Pull | 1 | machine cable
Glute kickback | Gluteus | Push | 1 | machine cable band body
Back squat | Quadriceps Gluteus | Squat | 2 | barbell smith
Front squat | Quadriceps Gluteus | Squat | 3 | barbell kettlebell
Goblet squat | Quadriceps Gluteus | Squat | 1 | kettlebell dumbbells
Squat | Quadriceps Gluteus | Squat | 1 | body suspension strivon band ball
Overhead squat | Quadriceps Deltoids | Squat | 3 | barbell
Split squat | Quadriceps Gluteus | Lunge | 1 | body dumbbells barbell
Bulgarian split squat | Quadriceps Gluteus | Lunge | 2 | body dumbbells kettlebell
Walking lunge | Quadriceps Gluteus | Lunge | 1 | body dumbbells kettlebell
Reverse lunge | Quadriceps Gluteus | Lunge | 1 | body dumbbells suspension
Side lunge | Adductors Quadriceps | Lunge | 1 | body dumbbells
Step-up | Quadriceps Gluteus | Lunge | 1 | box dumbbells
Leg press | Quadriceps Gluteus | Squat | 1 | machine strivon
Leg extension | Quadriceps | Push | 1 | machine strivon
Lying leg curl | Hamstrings | Pull | 1 | machine
Seated leg curl | Hamstrings | Pull | 1 | machine strivon
Hack squat | Quadriceps | Squat | 2 | machine
Wall squat | Quadriceps | Hold | 1 | ball
Box jump | Quadriceps Calves | Squat | 2 | box
Pistol squat | Quadriceps Gluteus | Squat | 3 | body suspension
Calf raise | Calves | Push | 1 | machine body smith dumbbells
Seated calf raise | Calves | Push | 1 | machine
Biceps curl | Biceps Forearms | Pull | 1 | machine barbell dumbbells ezBar cable strivon band
Hammer curl | Biceps Forearms | Pull | 1 | dumbbells cable
Preacher curl | Biceps | Pull | 2 | ezBar machine
Concentration curl | Biceps | Pull | 1 | dumbbells
Triceps pushdown | Triceps | Push | 1 | cable band
Triceps extension | Triceps | Push | 1 | machine dumbbells cable strivon
Overhead triceps extension | Triceps | Push | 2 | dumbbells ezBar cable
Skull crusher | Triceps | Push | 2 | ezBar dumbbells
Triceps kickback | Triceps | Push | 1 | dumbbells cable
Wrist curl | Forearms | Pull | 1 | dumbbells barbell
Reverse curl | Forearms Biceps | Pull | 1 | ezBar cable
Crunch | Abdominals | Rotation | 1 | machine body ball cable
Reverse crunch | Abdominals IleoPsoas | Rotation | 1 | body
Sit-up | Abdominals IleoPsoas | Rotation | 1 | body medicineBall
Dead bug | Abdominals | Hold | 1 | body ball
Bird dog | Paravertebrals Gluteus | Hold | 1 | body
Russian twist | Oblique Abdominals | Rotation | 1 | medicineBall kettlebell body
Leg raise | Abdominals IleoPsoas | Rotation | 2 | body
Hanging knee raise | Abdominals IleoPsoas | Rotation | 2 | body
Mountain climber | Abdominals IleoPsoas | Locomotion | 1 | body suspension
Bicycle crunch | Oblique Abdominals | Rotation | 1 | body
Pallof press | Oblique Abdominals | Rotation | 1 | cable band
Wood chop | Oblique | Rotation | 2 | cable medicineBall
Torso rotation | Oblique | Rotation | 1 | machine cable
Roll-out | Abdominals | Hold | 2 | ball suspension
Burpee | Quadriceps Pectorals | Locomotion | 2 | body
Thruster | Quadriceps Deltoids | Squat | 2 | dumbbells barbell kettlebell
Clean and press | Deltoids Gluteus | Hinge | 3 | barbell kettlebell dumbbells
Power clean | Gluteus Trapezius | Hinge | 3 | barbell
Snatch | Gluteus Deltoids | Hinge | 3 | barbell kettlebell
Turkish get-up | Deltoids Abdominals | Locomotion | 3 | kettlebell
Farmer’s walk | Forearms Trapezius | Locomotion | 1 | kettlebell dumbbells
Wall ball | Quadriceps Deltoids | Squat | 1 | medicineBall
Ball slam | Abdominals LateralsBack | Hinge | 1 | medicineBall
Waves | Deltoids Forearms | Locomotion | 1 | rope
Bear crawl | Abdominals Deltoids | Locomotion | 2 | body
Jumping jack | Calves Deltoids | Locomotion | 1 | body
Skater jump | Gluteus Adductors | Locomotion | 2 | body
High knees | IleoPsoas Calves | Locomotion | 1 | body
Floor press | Pectorals Triceps | Push | 1 | barbell dumbbells kettlebell
Close-grip bench press | Triceps Pectorals | Push | 2 | barbell smith
Squeeze press | Pectorals | Push | 1 | dumbbells
Half-kneeling press | Deltoids Abdominals | Push | 1 | dumbbells kettlebell cable band
Bottom-up press | Deltoids RotatorCuff | Push | 3 | kettlebell
Y raise | Trapezius Deltoids | Pull | 1 | dumbbells cable suspension
Renegade row | LateralsBack Abdominals | Pull | 2 | dumbbells kettlebell
Pull-apart | Trapezius Deltoids | Pull | 1 | band
Rack pull | LowerBack Trapezius | Hinge | 2 | barbell
Pull-through | Gluteus Hamstrings | Hinge | 1 | cable band
Frog pump | Gluteus | Hinge | 1 | body band
Clamshell | Gluteus | Push | 1 | body band
Monster walk | Gluteus | Locomotion | 1 | band
Nordic curl | Hamstrings | Hinge | 3 | body
Leg curl | Hamstrings Gluteus | Pull | 1 | ball suspension
Curtsy lunge | Gluteus Quadriceps | Lunge | 2 | body dumbbells kettlebell
Box squat | Quadriceps Gluteus | Squat | 1 | box barbell
Jump squat | Quadriceps Calves | Squat | 2 | body dumbbells
Tibialis raise | Calves | Pull | 1 | body
Cuban press | RotatorCuff Deltoids | Push | 2 | dumbbells barbell
Spider curl | Biceps | Pull | 2 | dumbbells ezBar
Zottman curl | Forearms Biceps | Pull | 2 | dumbbells
Suitcase carry | Oblique Forearms | Locomotion | 1 | kettlebell dumbbells
Overhead carry | Deltoids Abdominals | Locomotion | 2 | kettlebell dumbbells
Windmill | Oblique Hamstrings | Hinge | 3 | kettlebell
Halo | Deltoids | Rotation | 1 | kettlebell
V-up | Abdominals IleoPsoas | Rotation | 3 | body
Flutter kick | Abdominals IleoPsoas | Rotation | 1 | body
Heel touch | Oblique | Rotation | 1 | body
Pike | Abdominals Deltoids | Hold | 3 | ball suspension
Knee tuck | Abdominals IleoPsoas | Hold | 2 | ball suspension
Chest pass | Pectorals Triceps | Push | 1 | medicineBall
Rotational throw | Oblique Abdominals | Rotation | 2 | medicineBall
Overhead throw | LateralsBack Abdominals | Rotation | 2 | medicineBall`;

/** Held or stretched for a time. */
export const heldExercises = `
Plank | Abdominals Paravertebrals | Hold | 1 | mat
Side plank | Oblique | Hold | 1 | mat
Hollow hold | Abdominals | Hold | 2 | mat
Wall sit | Quadriceps | Hold | 1 | mat
Hamstring stretch | Hamstrings | Stretch | 1 | mat
Quadriceps stretch | Quadriceps | Stretch | 1 | mat
Calf stretch | Calves | Stretch | 1 | mat
Hip flexor stretch | IleoPsoas | Stretch | 1 | mat
Chest stretch | Pectorals | Stretch | 1 | mat
Cat-cow | Paravertebrals | Stretch | 1 | mat
Child’s pose | LowerBack LateralsBack | Stretch | 1 | mat
Cobra | Abdominals | Stretch | 1 | mat
Downward dog | Hamstrings Calves | Stretch | 1 | mat
Pigeon | Gluteus | Stretch | 2 | mat
Figure four stretch | Gluteus | Stretch | 1 | mat
Butterfly stretch | Adductors | Stretch | 1 | mat
Seated forward fold | Hamstrings LowerBack | Stretch | 1 | mat
Lat stretch | LateralsBack | Stretch | 1 | mat
Overhead triceps stretch | Triceps | Stretch | 1 | mat
Cross-body shoulder stretch | Deltoids | Stretch | 1 | mat
Neck side stretch | Trapezius | Stretch | 1 | mat
Thoracic rotation | Paravertebrals Oblique | Stretch | 1 | mat
Lying spinal twist | Oblique LowerBack | Stretch | 1 | mat
Wrist stretch | Forearms | Stretch | 1 | mat
Side bend | Oblique | Stretch | 1 | mat
Thread the needle | Deltoids Trapezius | Stretch | 1 | mat
Knee to chest | LowerBack Gluteus | Stretch | 1 | mat
Open book | Pectorals Oblique | Stretch | 1 | mat
Calf rolling | Calves | Stretch | 1 | roller
Thigh rolling | Quadriceps | Stretch | 1 | roller
Back rolling | LateralsBack Trapezius | Stretch | 1 | roller
Glute rolling | Gluteus | Stretch | 1 | roller`;

/** The last word, where there is one, says how the machine leads through it. */
export const cardioExercises = `
Walk | Calves | Locomotion | 1 | treadmill
Run | Quadriceps Calves | Locomotion | 1 | treadmill
Incline walk | Gluteus Calves | Locomotion | 1 | treadmill
Sprints | Hamstrings Quadriceps | Locomotion | 3 | treadmill
Ride | Quadriceps | Locomotion | 1 | bike recumbent
Easy ride | Quadriceps | Locomotion | 1 | bike recumbent
Stride | Quadriceps Gluteus | Locomotion | 1 | elliptical
Row | LateralsBack Quadriceps | Pull | 1 | rower
Row sprints | LateralsBack Quadriceps | Pull | 3 | rower
Climb | Gluteus Quadriceps | Locomotion | 2 | stairs
Arm cycling | Deltoids Biceps | Locomotion | 1 | arms
Double pole | LateralsBack Triceps | Pull | 2 | ski
Hill profile | Quadriceps Gluteus | Locomotion | 2 | treadmill bike recumbent elliptical stairs | profile
Interval training | Quadriceps Calves | Locomotion | 2 | treadmill bike elliptical rower | phases
Endurance training | Quadriceps Calves | Locomotion | 2 | treadmill bike | phases
Constant heart rate | Quadriceps | Locomotion | 1 | treadmill bike recumbent elliptical | heartRate`;

/** Machines of one room lead through them, from station to station. */
export const roomCircuits = `
Strength circuit | Pectorals Quadriceps | Squat | 1 | circuitRoom
Endurance circuit | Quadriceps Calves | Locomotion | 1 | circuitRoom`;

/**
 * Classes are marked "studio" and sport "outdoors"; both bring the kind 'activity', so no line
 * needs a last word. That kind leaves the video address empty and makes each of them count as
 * cardio, even Yoga. The movement still matters for the quality: Yoga is a stretch and becomes
 * 'Mobility', whereas Pilates, though a hold, becomes 'Endurance', because the kind is looked at
 * before the hold. The columns are split at a bar with one space on either side, so that spacing
 * has to be kept. The line break at the start is trimmed away before the text is split into lines.
 */
export const activities = `
Indoor cycling | Quadriceps | Locomotion | 2 | studio
Yoga | Paravertebrals | Stretch | 1 | studio
Pilates | Abdominals | Hold | 1 | studio
Boxing | Deltoids | Locomotion | 2 | studio
Dance fitness | Calves | Locomotion | 1 | studio
Aqua fitness | Quadriceps | Locomotion | 1 | studio
High-intensity intervals | Quadriceps | Locomotion | 3 | studio
Back care | LowerBack | Stretch | 1 | studio
Swimming | LateralsBack Deltoids | Locomotion | 1 | outdoors
Running outdoors | Quadriceps Calves | Locomotion | 1 | outdoors
Cycling outdoors | Quadriceps | Locomotion | 1 | outdoors
Hiking | Gluteus Calves | Locomotion | 1 | outdoors
Tennis | Deltoids Forearms | Locomotion | 2 | outdoors
Padel | Deltoids Forearms | Locomotion | 1 | outdoors
Football | Quadriceps | Locomotion | 1 | outdoors
Basketball | Calves | Locomotion | 1 | outdoors
Badminton | Forearms | Locomotion | 1 | outdoors
Squash | Forearms Quadriceps | Locomotion | 2 | outdoors
Climbing | Forearms LateralsBack | Pull | 2 | outdoors
Golf | Oblique | Rotation | 1 | outdoors
Skiing | Quadriceps | Locomotion | 2 | outdoors
Table tennis | Forearms | Locomotion | 1 | outdoors`;
