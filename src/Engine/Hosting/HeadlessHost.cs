using System.Diagnostics;
using System.Numerics;

namespace Engine;

/// <summary>Runs a game without a window, an audio device or real time. The test controls the clock and the random seed.</summary>
public sealed class HeadlessHost : ITimeSource, IDisposable
{
    private readonly List<LogEntry> _log = [];

    public HeadlessHost(SceneTemplate first, int seed = 1, DateTimeOffset? start = null, Action<Container>? install = null)
    {
        UtcNow = start ?? new DateTimeOffset(2026, 6, 1, 12, 0, 0, TimeSpan.Zero);
        var log = new Log();
        log.Written += entry =>
        {
            // lock, because the thread that writes files in the background also logs
            lock (_log)
                _log.Add(entry);
        };
        Game = new Game(this, new Random(seed), log, container => install?.Invoke(container), first);
    }

    public Game Game { get; private set; }

    public IReadOnlyList<LogEntry> Log
    {
        get
        {
            lock (_log)
                return [.. _log];
        }
    }

    public TimeSpan SinceStart { get; private set; }
    public DateTimeOffset UtcNow { get; private set; }

    /// <summary>While this returns true, game time stands still. Use it to wait for real I/O, such as a server's response.</summary>
    public Func<bool>? IsExpecting { get; set; }

    /// <summary>Advances the real-time clocks without running a frame, as when the computer slept or the player was away.</summary>
    public void Skip(TimeSpan span)
    {
        SinceStart += span;
        UtcNow += span;
    }

    /// <summary>
    /// Advances the game. A step longer than <see cref="Clock.LongestFrame"/> is split into several frames, because the clock caps each frame at that length and
    /// would lose the rest.
    /// </summary>
    public void Step(float seconds = 1 / 60f)
    {
        do
        {
            Expect();
            var frame = Math.Min(seconds, Clock.LongestFrame);
            Skip(TimeSpan.FromSeconds(frame));
            Game.Step(frame);
            Game.EndFrame();
            Game = Game.Successor();
            seconds -= frame;
        }
        while (seconds > 0);
    }

    public void Run(double seconds, float frame = 1 / 60f)
    {
        for (var left = seconds; left > 1e-6; left -= frame)
            Step(frame);
    }

    /// <summary>Steps until the condition is true. Returns false on timeout.</summary>
    public bool RunUntil(Func<bool> condition, double mostSeconds = 30, float frame = 1 / 60f)
    {
        for (var left = mostSeconds; left > 0 && !condition(); left -= frame)
            Step(frame);
        return condition();
    }

    /// <summary>Runs the game for the given seconds and returns its audio output as interleaved stereo.</summary>
    public float[] Listen(double seconds, Action? everyFrame = null)
    {
        const int framesPerSecond = 60;
        const int samples = AudioClip.Rate / framesPerSecond * 2;
        var heard = new float[(int)Math.Round(seconds * framesPerSecond) * samples];
        for (var start = 0; start < heard.Length; start += samples)
        {
            everyFrame?.Invoke();
            Step(1f / framesPerSecond);
            Game.Container.Resolve<AudioMixer>().Mix(heard.AsSpan(start, samples));
        }
        return heard;
    }

    /// <summary>Runs test code in the game's synchronization context.</summary>
    public void Do(Action action) => Game.Do(action);

    public void Click(Vector2 position)
    {
        Game.Input.Down(Input.Mouse, position);
        Step();
        Game.Input.Up(Input.Mouse, position);
        Step();
    }

    public void Drag(Vector2 from, Vector2 to, int frames = 12)
    {
        Game.Input.Down(Input.Mouse, from);
        Step();
        for (var i = 1; i <= frames; i++)
        {
            Game.Input.Move(Input.Mouse, Vector2.Lerp(from, to, i / (float)frames));
            Step();
        }
        Game.Input.Up(Input.Mouse, to);
        Step();
    }

    public void Dispose() => Game.Dispose();

    private void Expect()
    {
        var (start, rest) = (Stopwatch.GetTimestamp(), new SpinWait());
        while (IsExpecting?.Invoke() == true)
        {
            // a generous timeout and a yielding spin, as the test machine may be heavily loaded
            if (Stopwatch.GetElapsedTime(start).TotalMinutes > 2)
                throw new TimeoutException("Timed out waiting for pending I/O");
            rest.SpinOnce();
            Game.Receive();
        }
    }
}
