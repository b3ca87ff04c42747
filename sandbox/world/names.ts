export type Gender = 'F' | 'M' | 'O';

const words = (text: string) => text.trim().split(/\s+/);

export const firstNames: Record<Gender, string[]> = {
  F: words(`Amelia Aisha Beatriz Camille Charlotte Chiara Daisy Eilidh Elena Emma Fatima Freya Grace Hannah Imogen
    Ingrid Isla Jasmine Katarzyna Leïla Lucy Mei Nadia Niamh Olivia Petra Renée Ruby Sara Siobhán Yasmin Zsófia`),
  M: words(`Aaron Adam André Bartosz Callum Connor Daniel Dmitri Elliot Enzo Felix Gareth Hamza Harry Hugo Ibrahim
    Jack Jakub Joaquín Kofi Liam Mateusz Mohammed Nathan Oliver Oscar Rafael Samuel Søren Thomas Vikram William`),
  O: words('Alex Robin Charlie Sasha'),
};

export const lastNames =
  words(`Ali Anderson Baker Bennett Campbell Carter Chen Clarke Cooper Costa Davies Diaz
  Edwards Evans Foster Fraser García Green Griffiths Hall Harris Hughes Hussain Jackson Johnson Jones Kaur Kelly Khan
  King Kowalski Lefèvre Lewis Martin Mensah Mitchell Morgan Morris Murphy Nguyen Nowak O’Brien Okafor Parker Patel
  Phillips Powell Reid Richards Roberts Robinson Rossi Schröder Scott Shah Singh Smith Stewart Taylor Thomas Turner
  Walker Ward Watson White Williams Wilson Wood Wright Young Żółkiewska`);
