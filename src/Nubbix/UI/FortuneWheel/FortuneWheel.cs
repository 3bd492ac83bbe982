/*
 * Builds a wheel of twenty prize slots from remote config and turns it to a randomly picked one.
 * Template assembles the nodes and sets the starting angle. Spin picks the slot, hands its rewards
 * to the callback, then has a tween call Turn, which moves the wheel and pointer and plays the
 * ticks. _angle carries over from one spin to the next, and AngleOf ties slot numbers to angles
 * for layout, start and stop alike.
 */
using System.Numerics;
using Nubbix.Game.Services.LevelsRewards;
using Nubbix.Services.Audio;
using Nubbix.Services.RemoteConfig;

namespace Nubbix.UI.FortuneWheel;

/// <summary>A wheel of twenty rewards that speeds up, slows down and stops with one of them under its pointer.</summary>
public sealed class FortuneWheel : Component
{
    public const int SlotsCount = 20;

    private const int CursorTicksCount = 20;
    private const float TotalRotationTime = 5, SlotAngle = 360f / SlotsCount, WholeTurns = 720, Swing = 30;

    /// <summary>
    /// Slot k covers the 18 degrees centred on (k - 0.5) * 18, as in AngleOf, so 20.0 and + 1.0
    /// must change together with SlotsCount and AngleOf. atan is negative on the left half, hence +
    /// 20.0 before mod. beside is 0 on a slot's border and falls towards its middle, which places
    /// the dividing lines.
    /// </summary>
    private static readonly Shader Face = new("wheel face", """
        uniform float Jackpot;

        void paint(inout vec4 color)
        {
            vec2 at = vec2(uv.x - 0.5, 0.5 - uv.y) * 6.12;
            float far = length(at);
            float turn = atan(at.x, at.y) / 6.2831853 * 20.0 + 1.0;
            float slot = mod(floor(turn) + 20.0, 20.0);
            float beside = (abs(fract(turn) - 0.5) - 0.5) * 0.314 * far;
            float other = mod(floor(slot / 2.0), 5.0);
            vec3 face = mod(slot, 2.0) < 0.5 ? vec3(1.0, 0.965, 0.89)
                : other < 0.5 ? vec3(1.0, 0.79, 0.76) : other < 1.5 ? vec3(0.77, 0.93, 0.81) : other < 2.5 ? vec3(0.84, 0.79, 0.99) : other < 3.5 ? vec3(1.0, 0.88, 0.62) : vec3(0.74, 0.9, 0.99);
            if (abs(slot - Jackpot) < 0.5)
                face = mix(vec3(1.0, 0.62, 0.1), vec3(1.0, 0.86, 0.3), smoothstep(1.2, 3.0, far));
            float blur = fwidth(beside) + 0.006;
            face = mix(face, vec3(1.0, 0.99, 0.97), smoothstep(-0.028 - blur, -0.028 + blur, beside));
            face *= 1.0 - 0.07 * smoothstep(2.7, 3.0, far);
            color = vec4(face, 1.0) * color.a * (1.0 - smoothstep(3.02, 3.05, far));
        }
        """);

    /// <summary>The rim's lamps: odd and even ones blink alternately, faster while the wheel spins.</summary>
    private static readonly Shader Lamps = new("wheel lamps", """
        uniform float Pace;

        void paint(inout vec4 color)
        {
            vec2 at = vec2(uv.x - 0.5, 0.5 - uv.y) * 720.0;
            float lamp = floor(atan(at.x, at.y) / 6.2831853 * 20.0 + 0.5);
            float angle = lamp / 20.0 * 6.2831853;
            vec2 way = at - 310.0 * vec2(sin(angle), cos(angle));
            float far = length(way);
            float lit = step(0.5, mod(lamp + floor(seconds * Pace) + 20.0, 2.0));
            float glass = 1.0 - smoothstep(12.0, 14.0, far);
            float halo = 0.65 * lit * pow(max(0.0, 1.0 - far / 50.0), 2.0);
            vec3 light = mix(mix(vec3(0.98, 0.72, 0.3), vec3(1.0, 0.965, 0.77), lit), vec3(1.0), 0.5 * (1.0 - smoothstep(2.0, 6.0, length(way - vec2(-4.0, 5.0)))));
            float alpha = max(glass, halo);
            color = vec4(mix(vec3(1.0, 0.91, 0.63), light, glass), 1.0) * alpha * color.a;
        }
        """);

    private readonly FortuneWheelSlot[] _slots;
    private readonly Material _lamps = new(Lamps);
    private readonly RectNode _wheel = new("Wheel");
    private readonly RectNode _cursor = new("Pointer", Picture("pointer", 118).In(0, -24));

    [Inject] private readonly Tweens _tweens = null!;
    [Inject] private readonly IAudioService _audio = null!;
    [Inject] private readonly Random _random = null!;

    private AudioSource? _tick;
    private float _angle = AngleOf(0);
    private int _ticks;

    public FortuneWheel(IRemoteConfigService remoteConfig, Log log)
    {
        // Needs at least one valid entry, because index % 0 throws. Repeating also sets the odds:
        // with 8 entries, the first four fill three slots each (15%) and the others two (10%).
        var configs = FortuneWheelSlotConfig.Read(remoteConfig);
        // repeat the list if it has fewer entries than slots
        _slots = [.. Enumerable.Range(0, SlotsCount).Select(index => configs[index % configs.Count]).Select(slot => new FortuneWheelSlot(slot.GetRewards(log), slot.IsJackpot))];
    }

    public IReadOnlyList<FortuneWheelSlot> Slots => _slots;

    public RectNode Template(Container game)
    {
        var face = new Material(Face);
        // FindIndex gives -1 if no slot is a jackpot; the shader then matches none, and the slots
        // keep their plain colours.
        face.Set("Jackpot", Array.FindIndex(_slots, slot => slot.IsJackpot));
        _wheel.Add(new RectNode("Face", new Image { Material = face }).Sized(594, 594));
        foreach (var (index, slot) in _slots.Index())
            _wheel.Add(slot.Template(AngleOf(index), game));
        _wheel.Add(Picture("hub", 228));
        _lamps.Set("Pace", 1.5f);
        _wheel.Angles = new Vector3(0, 0, _angle);
        return new RectNode("Fortune wheel", this, _wheel, Picture("rim", 670), new RectNode("Lamps", new Image { Material = _lamps }).Sized(720, 720), _cursor.In(0, 348));
    }

    /// <summary>Spins the wheel and completes when it stops. The win callback gets the prize at the start of the spin, so that an interruption can't lose it.</summary>
    public async Task Spin(Action<IReadOnlyList<LevelReward>> win)
    {
        var index = _random.Next(SlotsCount);
        win(_slots[index].Rewards);
        // Ends at the slot's angle plus two turns. From -9 to slot 5, way is 81 + 720 + 9 = 810,
        // ending at 801. The shortest way, from 351 to slot 0, is -9 + 720 - 351 = 360, still a
        // full turn.
        var (start, way) = (_angle, AngleOf(index) + WholeTurns - _angle);
        _ticks = 0;
        _lamps.Set("Pace", 12);
        await Waits.Await(_tweens.To(_wheel, 0, 1, TotalRotationTime, part => Turn(start + way * part, part)).Ease(Ease.InOutQuad).Ended);
        // Turn has left the end angle here, such as 801, which becomes 81. Without this step the
        // next way could be negative and turn the wheel backwards.
        _angle %= 360;
        _lamps.Set("Pace", 1.5f);
        _slots[index].Hop(_tweens);
    }

    protected override void OnWake() => _tick = _audio.GetSource("wheelTick", Lifetime);

    /// <summary>Sets the wheel's angle in degrees, swings the pointer and plays a tick for each swing. part is the progress of the spin, from 0 to 1.</summary>
    private void Turn(float angle, float part)
    {
        _angle = angle;
        _wheel.Angles = new Vector3(0, 0, angle);
        var swings = part * CursorTicksCount;
        // The cosine is 1 at whole swings and -1 at halves, so each swing goes from 0 to -30
        // degrees and back.
        _cursor.Angles = new Vector3(0, 0, Swing * (MathF.Cos(swings * MathF.Tau) - 1) / 2);
        // Ticks fall due at half swings, where the pointer is furthest out: the first at 0.5, the
        // twentieth at 19.5. A call plays one at most, so after a long frame later calls catch up.
        if ((int)(swings + 0.5f) <= _ticks)
            return;
        _ticks++;
        _tick?.Play();
    }

    private static float AngleOf(int slot) => (slot - 0.5f) * SlotAngle;

    private static RectNode Picture(string name, float size) => new RectNode(name, new Image { Picture = $"pictures/fair/{name}", KeepsAspect = true }).Sized(size, size);
}
