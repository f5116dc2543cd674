namespace Tavolix.Baker.Audio;

/// <summary>Pitches are counted in semitones; 69 is the A that orchestras tune to.</summary>
static class Pitch
{
    /// <summary>Reads a note name such as C4, F#5 or Bb3 from the start of the word, the octave left out for chords.</summary>
    public static int Read(string word, out string rest)
    {
        int step = word.Length == 0 ? -1 : "C D EF G A B".IndexOf(word[0]);
        if (step < 0 || word[0] == ' ') throw new FormatException($"'{word}' is no note");
        int at = 1;
        for (; at < word.Length && word[at] is '#' or 'b'; at++) step += word[at] == '#' ? 1 : -1;
        rest = word[at..];
        return step;
    }

    public static int Read(string word) =>
        Read(word, out string octave) + 12 * ((int)Settings.Number(octave) + 1);

    public static double Frequency(double pitch) => 440 * Math.Pow(2, (pitch - 69) / 12);

    /// <summary>The same note in the octave that begins at the lowest one.</summary>
    public static int Raise(int pitch, int lowest) => lowest + ((pitch - lowest) % 12 + 12) % 12;
}
