namespace Engine;

/// What a node is built from: components and further nodes.
public interface IPart;
