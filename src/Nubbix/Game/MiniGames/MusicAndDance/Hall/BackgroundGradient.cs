namespace Nubbix.Game.MiniGames.MusicAndDance.Hall;

/// <summary>The back wall: a radial gradient that fades to random colours every few seconds.</summary>
public sealed class BackgroundGradient(Random random, Tweens tweens) : Component
{
    private const float ChangeSpeed = 2.5f, ChangeDelay = 8;

    private static readonly Shader Wall = new("dance wall", """
        uniform vec4 _Near, _Far;

        void surface(inout Surface s)
        {
            float distance = length((restPosition.xy - vec2(0.0, 5.5)) * vec2(1.0, 0.62));
            s.color.rgb = mix(_Near.rgb, _Far.rgb, smoothstep(0.5, 9.5, distance));
            s.glow = 1.0;
        }
        """);

    private static readonly (Color Near, Color Far)[] Gradients =
    [
        (Color.Hex("C76BFA"), Color.Hex("4530A8")), (Color.Hex("F070C8"), Color.Hex("5A2C9E")), (Color.Hex("7A8BFF"), Color.Hex("34309E")),
    ];

    private readonly Material _material = new(Wall);
    private (Color Near, Color Far) _gradient = Gradients[0];

    protected override void OnWake()
    {
        Node.Add(new MeshRenderer { Mesh = HallLights.Quad(new(-14, -4), new(14, -4), new(14, 18), new(-14, 18)), Material = _material, CastsShadow = false });
        Show(_gradient);
    }

    protected override void OnStart() => Waits.Forget(async () =>
    {
        while (true)
        {
            await Waits.Delay(ChangeDelay);
            var (from, to) = (_gradient, Gradients[random.Next(Gradients.Length)]);
            await tweens.To(this, 0, 1, ChangeSpeed, part => Show((Color.Lerp(from.Near, to.Near, part), Color.Lerp(from.Far, to.Far, part))));
        }
    });

    private void Show((Color Near, Color Far) gradient)
    {
        _gradient = gradient;
        _material.Set("_Near", gradient.Near);
        _material.Set("_Far", gradient.Far);
    }
}
