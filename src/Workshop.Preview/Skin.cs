namespace Workshop.Preview;

/// The pet's usual colours, for models whose vertex colours are masks.
internal static class Skin
{
    private static readonly Shader Shader = new("skin", """
        uniform vec3 Body, Belly, Tips, Cheeks, Mouth;

        float share(float mask) { return smoothstep(0.38, 0.62, mask); }

        void surface(inout Surface s)
        {
            s.color.rgb = mix(Body, Belly, share(vertexColor.r));
            s.color.rgb = mix(s.color.rgb, Tips, share(vertexColor.g));
            s.color.rgb = mix(s.color.rgb, Cheeks, share(vertexColor.b));
            s.color.rgb = mix(Mouth, s.color.rgb, share(vertexColor.a));
        }
        """);

    public static Material Material(float gloss)
    {
        var material = new Material(Shader) { Gloss = gloss };
        material.Set("Body", Color.Hex("45B8F2"));
        material.Set("Belly", Color.Hex("E9FAFF"));
        material.Set("Tips", Color.Hex("FF9A7A"));
        material.Set("Cheeks", Color.Hex("FF8FA0"));
        material.Set("Mouth", Color.Hex("7A1F45"));
        return material;
    }
}
