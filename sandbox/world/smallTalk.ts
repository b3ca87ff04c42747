/** What members and staff write to each other, talk by talk. A line that begins with ">" is the staff's. */
const talks = `
Hi! Is there a place left in the class tomorrow evening?
> Yes, two. Shall I book one for you?
Please do. My knee feels much better by the way.
> Great to hear! Keep the bike easy this week, then we add some squats.

I could not make it on Tuesday, sorry.
> No problem at all. Do you want to come on Thursday instead?
Thursday at six works.
> It is in the calendar. See you then!
Thank you 😊

How long should I warm up?
> Ten minutes are enough: five on the bike, five with the band.
And how often per week?
> Three times, with a day of rest in between.

> You have been very regular this month, well done!
Thanks, it finally feels like a habit.
> Then it is time for a new programme. Are you free on Monday after work?
From half past five, yes.
> Perfect, I will keep an hour for you.

My back hurts a little since yesterday.
> After the deadlifts? Leave them out until we have looked at it together.
Okay. Is the rower fine?
> Better walk or ride a bike, and do the cat-cow every morning.
Will do.

Good morning! Which shoes would you take for running on the treadmill?
> Something with a firm heel. Bring yours along, then I can have a look at how you run.
I will 👍

> The new programme is in your app. Have a look and ask me anything.
Looks good. What is a drop set?
> You start with your usual weight and take some off each time you can't go on. Only for the last set.
Sounds painful 😅
> It is over quickly.

Can I bring a friend on Saturday?
> Of course, the first visit is free. What is the name?
Nadia. She has never been to a gym.
> Then I will take twenty minutes to show her around.
You are the best!

What should I eat before training in the morning?
> Half a banana or a slice of toast is enough. Have a real breakfast afterwards.
And coffee?
> Coffee always.

I lost three kilos!!
> Congratulations! And you got stronger at the same time.
My jeans say the same.
> Let us measure again next week.

Is the pool open on the bank holiday?
> From nine to five, the gym floor until eight.
Great, thanks.

> Your last check-up was three months ago. Shall we plan the next one?
Oh, already? Yes, please.
> Wednesday at noon or Friday at four?
Friday.
> Booked. Please don't eat for two hours before it.

The seat of the leg press is stuck at five.
> Thanks for telling me, it will be repaired this afternoon. Use the one at the window until then.

I am on holiday for two weeks. Any homework?
> Push-ups, squats and a plank every other day. Ten minutes are plenty.
On the beach?
> Even better.

> How did the ten kilometres go?
54 minutes! My best time ever.
> Wow! Now three easy days, please.
Promise.

Do I have to train when I have a cold?
> No! Wait until you have felt well for two days, then begin with half of it.
Good, I was looking for an excuse.

Which weight should I take for the shoulder press?
> One with which the last two repetitions are hard but still clean. Begin with eight kilos.
Eight was easy. Ten?
> Ten. Write it into the app, then I see it as well.`;

/**
 * One message of a talk: its text without the marker, and whether the staff wrote it.
 */
export interface Line {
  text: string;
  isStaffs: boolean;
}

/**
 * Trimming drops the line break after the opening backtick, then blank lines part the talks and
 * single breaks the messages. A separating line has to be quite empty, because a space in it would
 * join two talks into one. The marker is ">" with a space: "> Coffee always." becomes the text
 * "Coffee always." with `isStaffs` true, while a line without the marker is kept whole as the
 * member's.
 */
export const smallTalk: Line[][] = talks
  .trim()
  .split('\n\n')
  .map((talk) =>
    talk.split('\n').map((line) => ({ text: line.replace(/^> /, ''), isStaffs: line.startsWith('> ') })),
  );

/** How a member answers, by what the staff wrote; the last ones to anything. */
const answers: [to: RegExp, answers: string[]][] = [
  [
    /\b(hi|hello|hey|good (morning|evening|afternoon))\b/i,
    ['Hi! 👋', 'Hello! How are you?', 'Hi, good to hear from you.'],
  ],
  [
    /\b(sorry|cancel|ill|sick)\b/i,
    ['No problem at all.', 'Oh, get well soon!', 'Then another day. Thanks for telling me.'],
  ],
  [
    /\b(pain|hurt|knee|back|shoulder|ankle)\b/i,
    ['Much better, thank you.', 'It still hurts a little when I run.'],
  ],
  [
    /\b(congratulations|well done|great|bravo)\b/i,
    ['Thank you! 😊', 'I could not have done it without you.'],
  ],
  [
    /\b(monday|tuesday|wednesday|thursday|friday|saturday|sunday|tomorrow|today|o'clock|\d{1,2}[:.]\d{2})\b/i,
    ['That works for me.', 'Could it be half an hour later?', 'Perfect, see you then!'],
  ],
  [/\?\s*$/, ['Yes, gladly!', 'Let me think about it until tomorrow.', 'I think so, yes.']],
  [/./s, ['Okay, thanks!', 'Good to know.', 'All right 👍', 'Thank you, I will try that.']],
];

/**
 * Used when the message has no text. They rotate by `count` just as the written answers do.
 */
const answersToPictures = [
  'Nice picture!',
  'Ha, I want to try that too.',
  'Thanks, now I see what you mean.',
];

/** Another one each time: `count` says how many have been given before. */
export function answerTo(text: string, count: number): string {
  // The first matching pattern wins, so the order of `answers` matters: "Hi, how is your knee?" is
  // met as a greeting, not as a question about pain or as a plain question. The catch-all has to
  // stay last, or the entries after it would never be reached; its s flag lets it match even a
  // message of line breaks alone. The patterns carry no g flag, which would make `test` remember a
  // position between calls and miss matches.
  const choice = text ? answers.find(([to]) => to.test(text))?.[1] : answersToPictures;
  // The remainder wraps round the list, so no two answers in a row are the same while `count`
  // grows by one and the same list is chosen. "How is the knee?" with a count of 3 picks from two
  // answers: 3 % 2 is 1, the second one. A negative count can give an index outside the list, and
  // then the fixed reply steps in.
  return choice?.[count % choice.length] ?? 'Okay!';
}
