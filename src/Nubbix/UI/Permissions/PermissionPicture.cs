/*
 * Builds the two layers of a permission illustration: a ground painted by a shader, followed by a
 * tableau of the pet. Of picks the colours, the held pose and the close-up by the same flag, and
 * gives both layers one size, place and corner radius so that they coincide.
 */
using System.Numerics;
using Nubbix.Game.Vivarok.View;

namespace Nubbix.UI;

/// <summary>Illustration for a permission request: the pet listening to sound waves (microphone), or a close-up of its eyes (camera).</summary>
internal static class PermissionPicture
{
    private const float Radius = 40;

    private static readonly Vector2 Size = new(520, 400), Place = new(0, 95);

    /// <summary>
    /// The distance to the rounded edge is negative inside, so the last line can clamp it into a
    /// soft edge about one unit wide. The rings spread from a point 290 units to the side of the
    /// middle, beyond the half width of 260, so their centre lies outside the picture; subtracting
    /// the seconds moves them outward.
    /// </summary>
    private static readonly Shader Waves = new("waves", """
        uniform vec4 Light, Deep, Shape;

        void paint(inout vec4 color)
        {
            vec2 middle = Shape.xy / 2.0;
            vec2 way = uv * Shape.xy - middle;
            vec2 corner = abs(way) - middle + Shape.z;
            float beyond = length(max(corner, 0.0)) - Shape.z;
            float ring = 0.5 + 0.5 * sin(length(way - vec2(290.0, -90.0)) / 15.0 - seconds * 2.0);
            vec3 ground = mix(Light.rgb, Deep.rgb, smoothstep(60.0, 380.0, length(way)));
            ground = mix(ground, vec3(1.0), 0.45 * smoothstep(0.6, 0.7, ring));
            color = vec4(ground, 1.0) * clamp(0.5 - beyond, 0.0, 1.0) * color.a;
        }
        """);

    private static readonly AnimationClip<Dial> Ear = Held("Ear",
        (Dial.LeftPawAtFeeler, 1), (Dial.LeanLeft, 0.5f), (Dial.LeftFeelerDown, 0.15f), (Dial.Smile, 0.9f), (Dial.CheeksUp, 0.5f), (Dial.Brows, 0.3f), (Dial.LeftBrow, 0.9f), (Dial.LookX, 0.8f), (Dial.LookY, 0.2f));

    private static readonly AnimationClip<Dial> Eyes = Held("Eyes", (Dial.LeanForward, 0.6f), (Dial.Pupils, 0.1f), (Dial.Smile, 1), (Dial.LeftBrow, 1));

    public static IEnumerable<RectNode> Of(bool isHearing)
    {
        var ground = new Material(Waves);
        ground.Set("Light", Color.Hex(isHearing ? "BFEBD9" : "FFE2B8"));
        ground.Set("Deep", Color.Hex(isHearing ? "8FD9C0" : "FFC47E"));
        ground.Set("Shape", new Vector4(Size, Radius, 0));
        var pet = new Tableau(Size, new Node("Pet", new StagePet(isHearing ? Ear : Eyes)))
        {
            Radius = Radius,
            CloseUp = isHearing ? (new(-2.5f, 5.2f, 7.4f), new(8.5f, 165, 0), 41) : (new(-1.1f, 4.1f, 5.3f), new(7, 172, 0), 62),
        }.Template();
        pet.AnchoredPosition = Place;
        return [new RectNode("Ground", new Image { Material = ground }) { SizeDelta = Size, AnchoredPosition = Place }, pet];
    }

    /// <summary>Creates a looping clip that holds one pose, with the mouth closed.</summary>
    private static AnimationClip<Dial> Held(string name, params (Dial Dial, float Weight)[] look) => new(name, 4, (pose, _) =>
    {
        foreach (var (dial, weight) in look)
            pose[dial] = weight;
        // Set after the loop, so these two win over any weight that a look gives for the same
        // dial.
        pose[Dial.MouthClosed] = pose[Dial.Absent] = 1;
    }) { Loops = true };
}
