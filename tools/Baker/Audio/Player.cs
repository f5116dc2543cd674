/*
 * Mixes each note of the score, layer by layer, into both sides of one wave and into a mono buffer
 * that feeds the room. The echoes are added once all notes are in; then the wave is centred,
 * closed or trimmed, and levelled last, because the earlier steps change its peaks. One seeded
 * random generator serves the whole run, so another order of notes or layers changes the sound.
 */
namespace Tavolix.Baker.Audio;

/// <summary>Plays a score into a wave.</summary>
sealed class Player(Score score, int take)
{
    const double Tail = 4, Strum = 0.013;

    readonly Random random = new(take); // seeded, so that every bake plays the same
    readonly double beat = 60 / score.Tempo;

    public Wave Play()
    {
        int length = (int)Math.Round(score.Beats * beat * Wave.Rate);
        var wave = new Wave(length + (int)(Tail * Wave.Rate)) { Stereo = score.Loops };
        float[] sent = new float[wave.Left.Length];
        foreach (var note in score.Notes()) Play(note, wave, sent);
        Room.Add(sent, wave);
        wave.Centre();
        if (score.Loops) wave.Close(length);
        else wave.Trim();
        wave.Level(score.Loudness);
        return wave;
    }

    void Play(Note note, Wave wave, float[] sent)
    {
        var instrument = score.Instrument(note.Instrument);
        double start = Seconds(note.Start);
        // Measured between two swung moments, because swing depends on where a note lies: at swing
        // 0.6 the first half beat lasts 0.6 of a beat and the second 0.4.
        double length = Seconds(note.Start + note.Length) - start;
        double force = note.Force;
        if (score.Loops) // a little uneven, as people play
        {
            start += 0.008 * random.NextDouble();
            force *= 0.9 + 0.2 * random.NextDouble();
        }
        foreach (var (i, pitch) in Pitches(note, instrument).Index())
        {
            int at = (int)((start + i * Strum) * Wave.Rate);
            // Falls as the pitch rises: an octave above the instrument's own pitch it is 2^-0.4,
            // about 0.76, times the score's ring.
            double stretch = score.Ring * Math.Pow(2, (instrument.Pitch - pitch) * 0.4 / 12);
            foreach (var layer in instrument.Layers)
            {
                float[] sound = layer.Play(Pitch.Frequency(pitch), length, force, stretch, random);
                float left = (float)instrument.Left;
                float right = (float)instrument.Right;
                float room = (float)(instrument.Room * score.Room);
                // What would ring past the buffer is cut; a note that starts beyond it adds
                // nothing.
                for (int n = Math.Min(sound.Length, sent.Length - at) - 1; n >= 0; n--)
                {
                    wave.Left[at + n] += sound[n] * left;
                    wave.Right[at + n] += sound[n] * right;
                    sent[at + n] += sound[n] * (left + right) * room;
                }
            }
        }
    }

    IEnumerable<int> Pitches(Note note, Instrument instrument)
    {
        // The take raises only written note names such as C4+E4, not x or words played from a
        // chord.
        if (note.Word == "x") return [instrument.Pitch];
        if (note.Chord is { } chord)
        {
            if (note.Word == "d") return chord.Strings(instrument.Pitch);
            if (note.Word == "u") return chord.Strings(instrument.Pitch).Reverse().Take(3);
            if (char.IsDigit(note.Word[0])) return [chord.Note(note.Word[0] - '0', instrument.Pitch)];
        }
        return note.Word.Split('+').Select(name => Pitch.Read(name) + score.Takes[take]);
    }

    /// <summary>With swing the first half of each beat is longer than the second.</summary>
    double Seconds(double beats)
    {
        double whole = Math.Floor(beats);
        double part = beats - whole;
        return beat * (whole + (part < 0.5 ? part * 2 * score.Swing : 1 - (1 - part) * 2 * (1 - score.Swing)));
    }
}
