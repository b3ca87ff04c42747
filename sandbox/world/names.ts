/**
 * Supplies the raw material from which `createMembers` puts people together: first names by
 * gender, last names, streets and notes. Each list is drawn from independently, so any first name
 * can meet any last name. Names feed the user id, and the id feeds picture, phone number and other
 * defaults, so an edit to a name list can change far more about the made-up members than what they
 * are called.
 */
export type Gender = 'F' | 'M' | 'O';

/**
 * Splits at any run of white space, so the line breaks and indentation inside the lists count as
 * one gap; `trim` prevents an empty entry at either end. A name with a space in it would become
 * two entries, while a hyphen is fine: 'Jean-Luc' stays whole.
 */
const words = (text: string) => text.trim().split(/\s+/);

/**
 * Keyed by the gender drawn before the name, so a new gender needs a list here too. Accents are
 * kept for display and removed only when `createMember` builds the email: 'Zsófia' appears there
 * as 'zsofia', 'Jean-Luc' as 'jeanluc'.
 */
export const firstNames: Record<Gender, string[]> = {
  F: words(`Abigail Aisha Alice Amelia Amina Amy Anika Ava Bea Beatriz Bethan Bridget Caitlin Camille Carys Charlotte
    Chiara Chloe Daisy Danielle Eilidh Elena Eleanor Ella Emily Emma Erin Esther Eva Evie Farah Fatima Fiona Florence
    Freya Gemma Georgia Gwen Hannah Harriet Heather Helen Holly Imogen Ines Ingrid Iris Isabelle Isla Jade Jasmine
    Jessica Jodie Judith Karen Katarzyna Katie Kirsty Laila Laura Leïla Lena Lily Linda Lorna Louise Lucy Magda Maisie
    Margaret Martha Matilda Mei Megan Molly Nadia Naomi Natalie Niamh Nicola Nina Olivia Paula Petra Phoebe Pippa
    Poppy Priti Rachel Rebecca Renée Rhiannon Rosie Ruby Salma Sandra Sara Shanice Sian Siobhán Stella Susan Tamsin
    Tessa Thandiwe Tilly Valentina Wendy Yasmin Yuki Zara Zoe Zsófia`),
  M: words(`Aaron Adam Adrian Ahmed Alan Alfie Amir André Andrew Angus Archie Arjun Bartosz Ben Bilal Callum Cameron
    Charlie Chris Colin Connor Craig Darren David Declan Deepak Dmitri Dylan Eddie Elliot Emeka Enzo Euan Felix Finn
    Francis Frank Fraser Gareth Gavin Geoff Giles Graham Hamza Harry Harvey Henry Hugo Iain Ibrahim Ivan Jack Jakub
    Jamal James Jamie Jason Jean-Luc Joaquín Joe Joel Jonathan Joshua Karim Keith Kevin Kofi Kwame Lewis Liam Logan
    Louis Luca Luke Malik Martin Mateusz Matthew Max Michael Mohammed Nathan Neil Nicholas Nikhil Noah Oliver Oscar
    Patrick Paul Pavel Philip Rafael Raj Reece Rhys Richard Robert Rory Ross Rowan Russell Ryan Sam Samuel Scott Sean
    Simon Stephen Stuart Søren Theo Thomas Tim Toby Tomasz Trevor Vikram Wei William Yusuf Zach`),
  O: words('Alex Ari Avery Ellis Jules Kit Morgan Quinn Remi Robin Sasha Sky'),
};

/**
 * Some entries are first names as well, so a member called Harvey Harvey can come up. The curly
 * apostrophe and letters like ł disappear from emails: 'O’Brien' gives 'obrien' and 'Żółkiewska'
 * gives 'zokiewska'.
 */
export const lastNames =
  words(`Adeyemi Ahmed Ali Allen Anderson Armstrong Ashworth Atkinson Bailey Baker Banerjee Barker Barnes Baxter Begum
  Bell Bennett Bishop Blackwell Bowen Bradley Brennan Brooks Brown Burgess Burke Burton Butler Byrne Campbell Carr Carter
  Chambers Chapman Chen Clarke Cole Coleman Collins Cook Cooper Costa Cox Crawford Cunningham Davies Dawson Dean Diaz
  Dixon Doyle Duncan Edwards Elliott Ellis Evans Farrell Fernandes Ferrari Fisher Fletcher Forbes Foster Fowler Fox
  Francis Fraser Freeman Gallagher García Gibson Gordon Graham Grant Gray Green Griffiths Gupta Hall Hamilton Harper
  Harris Hart Harvey Hayes Henderson Henry Hill Holmes Howard Hudson Hughes Hunt Hunter Hussain Ivanova Jackson James
  Jenkins Johnson Johnston Jones Kaur Kelly Kennedy Khan King Knight Kowalski Kumar Lambert Lawrence Lawson Lee Lefèvre
  Lewis Lloyd Lopez MacDonald Mahmood Marshall Martin Martínez Mason Matthews McCarthy McKenzie Mensah Miller Mills
  Mitchell Moore Morales Morgan Morris Müller Murphy Murray Nelson Newman Nguyen Novák Nowak Osei O’Brien O’Connor
  Okafor Owen Palmer Park Parker Patel Payne Pearce Pearson Pereira Perry Phillips Porter Powell Price Quinn Reid
  Reynolds Richards Richardson Riley Roberts Robinson Rogers Rose Ross Rossi Russell Ryan Sanders Santos Saunders
  Schröder Scott Shah Sharma Shaw Silva Simpson Singh Slater Smith Spencer Stevens Stewart Stone Sullivan Sutton Tanaka
  Taylor Thomas Thompson Thomson Tucker Turner Wade Walker Wallace Wang Ward Watson Watts Webb West White Wilkinson
  Williams Williamson Willis Wilson Wood Woods Wright Wu Yılmaz Young Zhang Żółkiewska`);

/**
 * Names only: `createMembers` puts a house number from 1 to 140 in front. `createMember` does not
 * draw from here and falls back to Station Road.
 */
export const streets = [
  'Station Road',
  'Church Lane',
  'Victoria Street',
  'Park View',
  'Mill Lane',
  'Gloucester Road',
  'Queens Avenue',
  'Harbour Walk',
  'Orchard Close',
  'Kingsdown Parade',
  'The Crescent',
  'Albert Terrace',
];

/** What staff write down about members, who read it before they say hello. */
export const memberNotes = [
  'Prefers mornings before work.',
  'Lower back pain now and then: no heavy deadlifts.',
  'Training for a half marathon in the autumn.',
  'Had a knee operation last year. Bike and leg press are fine.',
  'Wants to try a class but feels shy: introduce them to the instructor.',
  'Asthma: carries an inhaler, long warm-up.',
  'Comes with a neighbour, likes to train in pairs.',
  'High blood pressure, medicated. Ask how they feel before each session.',
  'Shift worker: irregular visits are normal.',
  'Would like a review of the programme every six weeks.',
  'Left shoulder is limited overhead.',
  'Interested in personal training, asked for prices.',
  'Hard of hearing: speak up and face them.',
  'Back after a long break, take it slowly.',
  'Plays football on Sundays, no leg training on Saturdays.',
];
