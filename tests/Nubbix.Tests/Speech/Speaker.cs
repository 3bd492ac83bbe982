using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Nubbix.Game.Speech;
using Nubbix.Game.Vivarok;
using Nubbix.Services.Permissions;
using Nubbix.Tests.Pet;
using Nubbix.UI.Speech;

namespace Nubbix.Tests.Speech;

/// <summary>Somebody in front of a microphone, in a room that is never quite silent unless it is said so.</summary>
internal sealed class Speaker
{
    private const int SamplesPerSecond = Microphone.Rate;

    private readonly PetGame _game;
    private readonly Random _random = new(1);
    private short[] _sound = [];
    private int _said;
    private double _time;

    public Speaker(PetGame game)
    {
        _game = game;
        // the phrase is raised in real time
        game.Host.IsExpecting = () => Machine?.CurrentState is SpeechingState;
        Microphone.State = SenseState.Off;
        game.Resolve<SignalBus>().Subscribe<RecNSpeechCompletedEvent>(Phrases.Add, new Lifetime());
    }

    /// <summary>What the pet has repeated.</summary>
    public List<RecNSpeechCompletedEvent> Phrases { get; } = [];

    public AudioRepeaterStateMachine? Machine => _game.Host.Game.Scenes.Find(HomeScene.Name)?.Container.TryResolve<AudioRepeaterStateMachine>();
    public Microphone Microphone => _game.Host.Game.Microphone;

    /// <summary>Loudness of what nobody says.</summary>
    public float Noise { get; set; } = 0.003f;

    public bool IsSaying => _said < _sound.Length;

    /// <summary>What a speech program of the system makes of the words.</summary>
    public static short[] Words(string words, string voice = "en")
    {
        try
        {
            using var program = Process.Start(new ProcessStartInfo("espeak-ng", ["-v", voice, "--stdout", words]) { RedirectStandardOutput = true })!;
            using var sound = new MemoryStream();
            program.StandardOutput.BaseStream.CopyTo(sound);
            program.WaitForExit();
            // half the microphone's rate, behind the file's head
            var samples = MemoryMarshal.Cast<byte, short>(sound.ToArray().AsSpan(44));
            var said = new short[samples.Length * 2 - 2];
            for (var i = 0; i < said.Length; i++)
                said[i] = (short)((samples[i / 2] + samples[(i + 1) / 2]) / 2);
            return said;
        }
        catch (Win32Exception)
        {
            Assert.Skip("This computer has no espeak-ng to speak with");
            throw;
        }
    }

    public void Say(ReadOnlySpan<short> sound) => (_sound, _said) = (sound.ToArray(), 0);

    public void Allow()
    {
        _game.Host.Do(() => _ = _game.Resolve<IPermissionService>().TryGetPermission(PermissionType.Microphone));
        Run(2);
    }

    public void Run(double seconds)
    {
        for (var left = seconds; left > 1e-6; left -= 1 / 60.0)
        {
            Live();
            _game.Host.Step();
        }
    }

    /// <summary>What the game lets sound meanwhile, on one ear.</summary>
    public float[] Listen(double seconds) => [.. _game.Host.Listen(seconds, Live).Where((_, i) => i % 2 == 0)];

    /// <summary>The next moment of the room, as long as somebody listens to it.</summary>
    public void Live()
    {
        var from = (int)(_time * SamplesPerSecond);
        _time += 1 / 60.0;
        var part = new short[(int)(_time * SamplesPerSecond) - from];
        for (var i = 0; i < part.Length; i++)
            part[i] = (short)Math.Clamp((IsSaying ? _sound[_said++] : 0) + Noise * (_random.NextSingle() * 2 - 1) * short.MaxValue, short.MinValue, short.MaxValue);
        if (Microphone.State is SenseState.Missing or SenseState.Refused)
            return;
        Microphone.State = Microphone.IsUsed ? SenseState.On : SenseState.Off;
        if (Microphone.IsUsed)
            Microphone.Write(part);
    }
}
