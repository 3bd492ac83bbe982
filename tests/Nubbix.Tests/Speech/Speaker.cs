using System.Diagnostics;
using System.Runtime.InteropServices;
using Nubbix.Game.Speech;
using Nubbix.Game.Vivarok;
using Nubbix.Services.Permissions;
using Nubbix.Tests.Pet;
using Nubbix.UI.Speech;

namespace Nubbix.Tests.Speech;

/// <summary>Feeds the microphone with synthesised speech and background noise.</summary>
internal sealed class Speaker : Component
{
    private readonly PetGame _game;
    private readonly Random _random = new(1);
    private short[] _sound = [];
    private int _said;
    private double _time;

    public Speaker(PetGame game)
    {
        _game = game;
        // pitch shifting runs in real time, so simulated time waits for it
        game.Host.IsExpecting = () => game.Host.Game.Scenes.Find(HomeScene.Name)?.Container.TryResolve<AudioRepeaterStateMachine>()?.CurrentState is SpeechingState;
        game.Resolve<SignalBus>().Subscribe<RecNSpeechCompletedEvent>(Phrases.Add, new Lifetime());
        Microphone.State = SenseState.Off;
        game.Host.Do(() => game.Host.Game.Scenes.All[0].Root.Add(new Node("Speaker", this)));
    }

    /// <summary>The phrases that the pet has repeated.</summary>
    public List<RecNSpeechCompletedEvent> Phrases { get; } = [];

    public Microphone Microphone => _game.Host.Game.Microphone;

    /// <summary>Amplitude of the background noise, 0 to 1.</summary>
    public float Noise { get; init; } = 0.003f;

    /// <summary>A constant that the sound card adds to all samples, as a fraction of the full scale.</summary>
    public float Offset { get; init; }

    public bool IsSaying => _said < _sound.Length;

    /// <summary>Synthesises the words with espeak-ng. Skips the test if that isn't installed.</summary>
    public static short[] Words(string words, string voice = "en")
    {
        try
        {
            using var program = Process.Start(new ProcessStartInfo("espeak-ng", ["-v", voice, "--stdout", words]) { RedirectStandardOutput = true })!;
            using var sound = new MemoryStream();
            program.StandardOutput.BaseStream.CopyTo(sound);
            program.WaitForExit();
            // skip the 44-byte WAV header, then upsample by 2 to the microphone's rate
            var samples = MemoryMarshal.Cast<byte, short>(sound.ToArray().AsSpan(44));
            var said = new short[samples.Length * 2 - 2];
            for (var i = 0; i < said.Length; i++)
                said[i] = (short)((samples[i / 2] + samples[(i + 1) / 2]) / 2);
            return said;
        }
        catch (System.ComponentModel.Win32Exception)
        {
            Assert.Skip("This computer has no espeak-ng to speak with");
            throw;
        }
    }

    public void Say(ReadOnlySpan<short> sound) => (_sound, _said) = (sound.ToArray(), 0);

    /// <summary>Grants the microphone permission and waits while the game measures the noise level.</summary>
    public void Allow()
    {
        _game.Host.Do(() => _ = _game.Resolve<IPermissionService>().TryGetPermission(PermissionType.Microphone));
        _game.Host.Run(2);
    }

    /// <summary>Generates this frame's samples and writes them to the microphone if it is in use.</summary>
    protected override void OnUpdate()
    {
        var from = (int)(_time * Microphone.Rate);
        _time += Clock.Delta;
        var part = new short[(int)(_time * Microphone.Rate) - from];
        for (var i = 0; i < part.Length; i++)
            part[i] = (short)Math.Clamp((IsSaying ? _sound[_said++] : 0) + (Noise * (_random.NextSingle() * 2 - 1) + Offset) * short.MaxValue, short.MinValue, short.MaxValue);
        if (Microphone.State is SenseState.Missing or SenseState.Refused)
            return;
        Microphone.State = Microphone.IsUsed ? SenseState.On : SenseState.Off;
        if (Microphone.IsUsed)
            Microphone.Write(part);
    }
}
