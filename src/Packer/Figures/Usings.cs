global using System.Numerics;
global using Ginkgo;
